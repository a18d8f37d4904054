"""Writes a glTF 2.0 binary file: nodes, skinned meshes, textures, clips."""
import json, struct, subprocess, zlib
import numpy as np


def png(pixels):
    """PNG bytes of a float picture (rows from the top, channels 0..1, 3 or 4 of them)."""
    data = (np.clip(pixels, 0, 1) * 255 + .5).astype(np.uint8)
    if data.shape[2] == 3 and (data == data[..., :1]).all():
        data = data[..., :1]  # grey pictures need one channel only
    height, width, channels = data.shape
    # "Up" filter: each row minus the one above; smooth pictures pack far better.
    delta = data.copy()
    delta[1:] = data[1:] - data[:-1]
    raw = np.concatenate([np.full((height, 1), 2, np.uint8), delta.reshape(height, -1)], 1).tobytes()
    chunk = lambda kind, body: struct.pack('>I', len(body)) + kind + body + struct.pack('>I', zlib.crc32(kind + body))
    head = struct.pack('>IIBBBBB', width, height, 8, {1: 0, 3: 2, 4: 6}[channels], 0, 0, 0)
    return b'\x89PNG\r\n\x1a\n' + chunk(b'IHDR', head) + chunk(b'IDAT', zlib.compress(raw, 9)) + chunk(b'IEND', b'')


def few_colours(data):
    """The same PNG with at most 256 colours, or the PNG itself where one would see the difference."""
    small = subprocess.run(['pngquant', '--quality', '88-100', '--speed', '1', '--strip', '-'], input=data,
                           stdout=subprocess.PIPE, stderr=subprocess.DEVNULL)
    return small.stdout if small.returncode == 0 and len(small.stdout) < len(data) else data


class Glb:

    def __init__(self):
        self.json = {
            'asset': {
                'version': '2.0',
                'generator': 'girls kit'
            },
            'scene': 0,
            'scenes': [{
                'nodes': []
            }],
            'nodes': [],
            'bufferViews': [],
            'accessors': [],
            'buffers': [{}]
        }
        self.data = bytearray()
        self.images = {}

    def _list(self, key, value):
        self.json.setdefault(key, []).append(value)
        return len(self.json[key]) - 1

    def _view(self, data):
        while len(self.data) % 4:
            self.data.append(0)
        self.data += data
        return self._list('bufferViews', {
            'buffer': 0,
            'byteOffset': len(self.data) - len(data),
            'byteLength': len(data)
        })

    def accessor(self, array, kind, bounds=False):
        array = np.ascontiguousarray(array)
        component = {'float32': 5126, 'uint16': 5123, 'uint8': 5121, 'uint32': 5125}[array.dtype.name]
        entry = {
            'bufferView': self._view(array.tobytes()),
            'componentType': component,
            'count': len(array),
            'type': kind
        }
        if bounds:
            flat = array.reshape(len(array), -1)
            entry['min'], entry['max'] = flat.min(0).tolist(), flat.max(0).tolist()
        return self._list('accessors', entry)

    def node(self, name, parent=None, at=(0, 0, 0), turn=None, **more):
        """Adds a node; `at` is relative to its parent, `turn` a quaternion x y z w."""
        entry = {'name': name, **more}
        if any(at):
            entry['translation'] = [round(float(c), 6) for c in at]
        if turn is not None:
            entry['rotation'] = [float(c) for c in turn]
        index = self._list('nodes', entry)
        if parent is None:
            self.json['scenes'][0]['nodes'].append(index)
        else:
            self.json['nodes'][parent].setdefault('children', []).append(index)
        return index

    def texture(self, pixels, fine=True):
        """pixels: a picture, or the name of one in a file beside this one."""
        if id(pixels) not in self.images:
            inside = lambda: {
                'bufferView': self._view(png(pixels) if fine else few_colours(png(pixels))),
                'mimeType': 'image/png'
            }
            image = self._list('images', {'uri': pixels} if isinstance(pixels, str) else inside())
            self._list('samplers', {'magFilter': 9729, 'minFilter': 9987, 'wrapS': 33071, 'wrapT': 33071})
            self.images[id(pixels)] = self._list('textures', {'source': image, 'sampler': 0})
        return self.images[id(pixels)]

    def material(self, name, pixels=None, colour=(1, 1, 1, 1), alpha='OPAQUE', double=False, fine=True, **extras):
        """`extras` (rim, gloss, wrap ...) are read by the game's shader; see the README.
        fine: whether the picture needs all its colours, as skin does."""
        surface = {'baseColorFactor': [float(c) for c in colour], 'metallicFactor': 0, 'roughnessFactor': .7}
        if pixels is not None:
            surface['baseColorTexture'] = {'index': self.texture(pixels, fine)}
        entry = {'name': name, 'pbrMetallicRoughness': surface, 'alphaMode': alpha, 'doubleSided': double}
        if extras:
            entry['extras'] = extras
        return self._list('materials', entry)

    def save(self, path):
        self.data += b'\0' * (-len(self.data) % 4 or (4 if not self.data else 0) * 2)
        for empty in [key for key, value in self.json.items() if value == []]:
            del self.json[empty]
        self.json['buffers'][0]['byteLength'] = len(self.data)
        text = json.dumps(self.json, separators=(',', ':')).encode()
        text += b' ' * (-len(text) % 4)
        with open(path, 'wb') as file:
            file.write(struct.pack('<4sII', b'glTF', 2, 28 + len(text) + len(self.data)))
            file.write(struct.pack('<I4s', len(text), b'JSON') + text)
            file.write(struct.pack('<I4s', len(self.data), b'BIN\0') + self.data)
