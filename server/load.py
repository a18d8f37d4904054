#!/usr/bin/env python3
"""Plays many players at once against the stand-in server, each syncing every five seconds as the game does, and tells
what one of them costs. First start a server, and give its address:

    build/release/velvet-server build/players.db &
    server/load.py http://127.0.0.1:PORT/ [PLAYERS 1000] [SECONDS 60]
"""
import asyncio
import json
import random
import sys
import time
from urllib.parse import urlsplit

INTERVAL = 5
# A record that changes while somebody dresses a girl; every third sync has one, the others are empty.
OUTFIT = {
    "zunaDressState": {
        "girls": [{
            "id": f"player_0{n}",
            "dress": {str(c): f"item_{c}_{n}" for c in range(40)}
        } for n in range(1, 4)]
    }
}


class Player:
    times, sent, received, requests, failures = [], 0, 0, 0, 0

    def __init__(self, host, port):
        self.host, self.port, self.token, self.id = host, port, "", "0"

    async def ask(self, method, path, body=""):
        head = (f"{method} /{path} HTTP/1.1\r\nHost: {self.host}\r\nAccept: */*\r\ntoken: {self.token}\r\n"
                f"clientVersion: 1.0\r\nclientConfigVersion: 1.0\r\nContent-Length: {len(body)}\r\n"
                "Content-Type: application/json\r\n\r\n")
        began = time.monotonic()
        reader, writer = await asyncio.open_connection(self.host, self.port)
        writer.write((head + body).encode())
        answer = await reader.read()
        writer.close()
        Player.times.append(time.monotonic() - began)
        Player.requests += 1
        Player.sent += len(head) + len(body)
        Player.received += len(answer)
        head, _, text = answer.decode().partition("\r\n\r\n")
        if "QOSTATUS: 200" not in head:
            Player.failures += 1
        return json.loads(text or "{}")

    async def play(self, until):
        await asyncio.sleep(random.random() * INTERVAL)
        login = await self.ask("POST", "players/login?playerId=0&platform=Android", " ")
        self.id, self.token = login["playerId"], login["token"]
        await self.ask("GET", f"players/{self.id}?lastStateUpdate=&lastConfigUpdate=&lastSharedUpdate=&maxProgress=0")
        turn = 0
        while time.monotonic() < until:
            due = time.monotonic() + INTERVAL
            body = {"playerData": OUTFIT if turn % 3 == 0 else {}}
            await self.ask(
                "POST", f"players/{self.id}?lastStateUpdate=2026-05-01T10:00:00Z&"
                "lastSharedUpdate=2026-05-01T10:00:00Z&maxProgress=0", json.dumps(body, separators=(",", ":")))
            turn += 1
            await asyncio.sleep(max(0, due - time.monotonic()))


async def main(address, players=1000, seconds=60):
    place = urlsplit(address)
    until = time.monotonic() + int(seconds)
    ended = await asyncio.gather(*(Player(place.hostname, place.port).play(until) for _ in range(int(players))),
                                 return_exceptions=True)
    broken = [each for each in ended if each is not None]
    times = sorted(Player.times)
    hours = int(players) * int(seconds) / 3600
    print(
        f"{players} players, {seconds} s: {Player.requests} requests, {Player.failures} refused, {len(broken)} broke off"
    )
    print(f"answers: half within {times[len(times) // 2] * 1000:.1f} ms, 99 of 100 within "
          f"{times[len(times) * 99 // 100] * 1000:.1f} ms, the slowest {times[-1] * 1000:.0f} ms")
    print(f"a player and hour: {Player.requests / hours:.0f} requests, {Player.sent / hours / 1024:.0f} kB sent, "
          f"{Player.received / hours / 1024:.0f} kB received")


asyncio.run(main(*sys.argv[1:]))
