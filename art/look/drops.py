"""The small models of the spa: drops on a wet face and the shower. `python3 drops.py` writes them."""
import json
import os
import struct

HERE = os.path.dirname(os.path.abspath(__file__))
SPA = os.path.join(HERE, '../../content/resources/Spa')
CLAMP = 33071


def write(name, scene, data=b'\0' * 8):
    scene = {
        'asset': {
            'version': '2.0'
        },
        'scene': 0,
        'buffers': [{
            'byteLength': len(data)
        }],
        'samplers': [{
            'magFilter': 9729,
            'minFilter': 9987,
            'wrapS': CLAMP,
            'wrapT': CLAMP
        }],
        'textures': [{
            'source': 0,
            'sampler': 0
        }],
        **scene
    }
    text = json.dumps(scene).encode()
    text += b' ' * (-len(text) % 4)
    data += b'\0' * (-len(data) % 4)
    with open(os.path.join(SPA, name + '.glb'), 'wb') as file:
        file.write(struct.pack('<III', 0x46546C67, 2, 28 + len(text) + len(data)))
        file.write(struct.pack('<II', len(text), 0x4E4F534A) + text + struct.pack('<II', len(data), 0x004E4942) + data)


def material(name, shader):
    return {
        'name': name,
        'alphaMode': 'BLEND',
        'doubleSided': True,
        'extras': {
            'shader': shader
        },
        'pbrMetallicRoughness': {
            'baseColorTexture': {
                'index': 0
            },
            'metallicFactor': 0,
            'roughnessFactor': 1
        }
    }


def card(width, height, middle):
    """A picture that stands in the room, around a point beside its middle."""
    x, y = width / 2, height / 2
    corners = [(-x, -y), (x, -y), (x, y), (-x, y)]
    places = b''.join(struct.pack('<fff', a + middle[0], b + middle[1], 0) for a, b in corners)
    texels = b''.join(struct.pack('<ff', u, v) for u, v in ((0, 1), (1, 1), (1, 0), (0, 0)))
    data = places + texels + struct.pack('<6H', 0, 1, 2, 0, 2, 3)
    low, high = [-x + middle[0], -y + middle[1], 0], [x + middle[0], y + middle[1], 0]
    return {
        'bufferViews': [{
            'buffer': 0,
            'byteOffset': 0,
            'byteLength': 48
        }, {
            'buffer': 0,
            'byteOffset': 48,
            'byteLength': 32
        }, {
            'buffer': 0,
            'byteOffset': 80,
            'byteLength': 12
        }],
        'accessors': [{
            'bufferView': 0,
            'componentType': 5126,
            'count': 4,
            'type': 'VEC3',
            'min': low,
            'max': high
        }, {
            'bufferView': 1,
            'componentType': 5126,
            'count': 4,
            'type': 'VEC2'
        }, {
            'bufferView': 2,
            'componentType': 5123,
            'count': 6,
            'type': 'SCALAR'
        }]
    }, data


def main():
    write(
        'spa_water_002', {
            'scenes': [{
                'nodes': []
            }],
            'images': [{
                'uri': 'water.png'
            }],
            'materials': [material('Water', 'CUSTOM/Toon/Transparent')]
        })
    # As large as its picture on the screen where it is held, 42 cm before the camera. Its nozzle, to the lower left, is
    # its middle.
    unit = .000356
    parts, data = card(168 * unit, 194 * unit, (78 * unit, 47 * unit))
    write(
        'nozzle', {
            'scenes': [{
                'nodes': [0]
            }],
            'nodes': [{
                'name': 'Shower',
                'mesh': 0
            }],
            'images': [{
                'uri': '../hair/shower.png'
            }],
            'materials': [material('Shower', 'Blended')],
            'meshes': [{
                'name': 'Shower',
                'primitives': [{
                    'attributes': {
                        'POSITION': 0,
                        'TEXCOORD_0': 1
                    },
                    'indices': 2,
                    'material': 0
                }]
            }],
            **parts
        }, data)


if __name__ == '__main__':
    main()
