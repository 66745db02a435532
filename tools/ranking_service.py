#!/usr/bin/env python3
"""A ranking service for trials, on this machine only. It forgets everything when it ends.

    tools/ranking_service.py [--port 8123] [--key KEY] [--mood MOOD]
    ./play --ranking-url=http://127.0.0.1:8123/ranking

The game's build has to know the same key (cmake -D RANKING_KEY=...). A mood makes trouble: slow
(answers after 20 seconds), down (500 to all), lost (closes without a word), broken (half an answer),
moved (sends the game elsewhere), bomb (a save that unpacks to 10 GB), rude (names with markup, ids that
are paths, long texts, numbers out of reach), odd (records that don't fit, each time others), stranger (https with a certificate that nobody vouches for).

All moods but the last also begin an address: http://127.0.0.1:8123/rude/ranking."""

import argparse
import base64
import hashlib
import hmac
import json
import random
import ssl
import subprocess
import tempfile
import time
import urllib.parse
import zlib
from http.server import BaseHTTPRequestHandler, ThreadingHTTPServer

SORTS = {
    "score": ("score", True), "time": ("clear_usec", False), "alert": ("alert_points", True),
    "god_time": ("god_usec", False), "turns": ("god_turns", False),
}
GOD_ONLY = ("god_time", "turns")
DAY = 24 * 60 * 60


class Service:
    def __init__(self):
        self.players = {}  # player id: token, name
        self.runs = []
        self.saves = {}  # share id: password, data, summary, uploaded_at

    # ---- The ranking

    def submit(self, body):
        known = self.players.setdefault(body["player_id"], {"token": body["token"]})
        if known["token"] != body["token"]:
            return {"ok": False, "error": "auth"}
        if not 1 <= len(body["name"]) <= 12:
            return {"ok": False, "error": "bad_name"}
        known["name"] = body["name"]
        record = body["record"]
        if record.get("score", 0) <= 0:
            return {"ok": False, "error": "bad_score"}
        run = {"id": len(self.runs) + 1, "player": body["player_id"], "version": body["game_version"],
               "record": record, "date": int(time.time()),
               "custom": bool(record.get("custom_cards") or record.get("charms"))}
        self.runs.append(run)
        reply = {"ok": True, "version": run["version"]}
        lists = {"": {}, "daily_": {"period": "daily"}, "character_": {"character": record.get("character_id", "")},
                 "custom_": {"custom": "01"[run["custom"]]}}
        for sort in ("god_time", "alert", "turns"):
            lists[sort + "_"] = {"sort": sort}
        for key, query in lists.items():
            ranked = self.ranked({"version": run["version"], **query})
            places = [i + 1 for i, other in enumerate(ranked) if other["player"] == run["player"]]
            if places:
                reply[key + "rank"], reply[key + "players"] = places[0], len(ranked)
        best = next(r for r in self.ranked({"version": run["version"]}) if r["player"] == run["player"])
        return {**reply, "custom": run["custom"], "is_best": best is run,
                "best_score": best["record"]["score"], "best_rank": reply["rank"]}

    def rename(self, body):
        player = self.players.get(body["player_id"])
        if not player:
            return {"ok": False, "error": "not_registered"}
        if player["token"] != body["token"]:
            return {"ok": False, "error": "auth"}
        player["name"] = body["name"]
        return {"ok": True}

    def chosen(self, query):
        for run in self.runs:
            record = run["record"]
            if (run["version"] == query.get("version")
                    and query.get("custom", "") in ("", "01"[run["custom"]])
                    and query.get("character", "") in ("", record.get("character_id"))
                    and (query.get("period") != "daily" or run["date"] > time.time() - DAY)):
                yield run

    def ranked(self, query):
        """The best run of each player, the best first."""
        sort = query.get("sort", "score")
        key, high = SORTS[sort]
        runs = [r for r in self.chosen(query)
                if (r["record"].get("god_usec") if sort in GOD_ONLY else sort != "alert" or r["record"].get("cleared"))]
        runs.sort(key=lambda r: r["record"].get(key, 0), reverse=high)
        seen = set()
        return [r for r in runs if not (r["player"] in seen or seen.add(r["player"]))]

    def versions(self):
        versions = sorted({r["version"] for r in self.runs})
        return [{"version": v, "players": len(self.ranked({"version": v}))} for v in versions]

    def ranking(self, query):
        entries = []
        for place, run in enumerate(self.ranked(query), 1):
            record = run["record"]
            kept = {key: record.get(key) for key in ("score", "character_id", "character_name", "contract_danger",
                                                     "difficulty_name", "god_turns", "clear_usec", "god_usec",
                                                     "alert_points") if record.get(key) is not None}
            entries.append({**kept, "place": place, "name": self.players[run["player"]]["name"],
                            "player_id": run["player"], "custom": run["custom"], "run_id": run["id"],
                            "date": run["date"]})
        return {"ok": True, "versions": self.versions(), "players": len(entries), "entries": entries}

    def cards(self, query):
        counts, players, runs = {}, set(), 0
        for run in self.chosen(query):
            record = run["record"]
            if not record.get("god_usec" if query.get("floor") == "4" else "cleared"):
                continue
            runs += 1
            players.add(run["player"])
            deck = [card["card_id"] for card in record.get("deck", [])]
            for card in set(deck):
                counted = counts.setdefault(card, [0, 0])
                counted[0] += 1
                counted[1] += deck.count(card)
        cards = [{"card_id": c, "runs": n, "copies": m} for c, (n, m) in counts.items()]
        cards.sort(key=lambda card: -card["runs"])
        return {"ok": True, "versions": self.versions(), "runs": runs, "players": len(players), "cards": cards}

    def run(self, query):
        number = int(query.get("id", 0))
        if not 1 <= number <= len(self.runs):
            return {"ok": False, "error": "not_found"}
        run = self.runs[number - 1]
        return {"ok": True, "record": run["record"], "name": self.players[run["player"]]["name"]}

    # ---- Shared saves

    def info(self, body):
        save = self.saves.get(body["share_id"])
        if save and save["password"] != body["password"]:
            return {"ok": False, "error": "auth"}
        return {"ok": True, "exists": bool(save), **{k: save[k] for k in ("uploaded_at", "summary") if save}}

    def upload(self, body):
        reply = self.info(body)
        if reply["ok"]:
            self.saves[body["share_id"]] = {"password": body["password"], "data": body["data"],
                                            "summary": body["summary"], "uploaded_at": int(time.time())}
        return reply

    def download(self, body):
        reply = self.info(body)
        if not reply["ok"] or not reply["exists"]:
            return reply if not reply["ok"] else {"ok": False, "error": "no_data"}
        return {**reply, "data": self.saves[body["share_id"]]["data"]}


def bomb():
    """10 GB of blanks, packed: one piece of them, 640 times."""
    packer = zlib.compressobj(9, zlib.DEFLATED, -15)
    piece = packer.compress(b" " * (1 << 24)) + packer.flush(zlib.Z_FULL_FLUSH)
    packed = b"\x1f\x8b\x08" + bytes(7) + piece * 640 + packer.flush() + bytes(8)
    return {"ok": True, "data": base64.b64encode(packed).decode(), "uploaded_at": 1, "summary": {}}


def made_rude(value):
    if isinstance(value, dict):
        rude = {"name": "[color=#f00][b]../../x[/b]", "character_id": "../../../etc/passwd", "card_id": "/dev/zero",
                "score": 1e300, "place": -5, "date": 10**18, "difficulty_name": "\u202e\x07長い" * 200,
                "result_title": "長い" * 200, "result_badge": "長い" * 200}
        return {key: rude.get(key, made_rude(part)) for key, part in value.items()}
    return [made_rude(part) for part in value] if isinstance(value, list) else value


def made_odd(value):
    if random.random() < .06:
        return random.choice([None, [], {}, "", "長" * 5000, -1, 2**63, 1e300, True, [[[]]], {"id": {}}])
    if isinstance(value, dict):
        return {key: made_odd(part) for key, part in value.items()}
    return [made_odd(part) for part in value] if isinstance(value, list) else value


def introduce_as_stranger(server):
    """With a certificate of its own making."""
    with tempfile.TemporaryDirectory() as folder:
        key, certificate = folder + "/key", folder + "/certificate"
        subprocess.run(["openssl", "req", "-x509", "-newkey", "rsa:2048", "-nodes", "-days", "1", "-subj",
                        "/CN=127.0.0.1", "-addext", "subjectAltName=IP:127.0.0.1", "-keyout", key,
                        "-out", certificate], check=True, capture_output=True)
        context = ssl.SSLContext(ssl.PROTOCOL_TLS_SERVER)
        context.load_cert_chain(certificate, key)
    server.socket = context.wrap_socket(server.socket, server_side=True)


MOODS = ["slow", "down", "lost", "broken", "moved", "bomb", "rude", "odd"]


def main():
    options = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    options.add_argument("--port", type=int, default=8123, help="0: any that is free")
    options.add_argument("--key", default="")
    options.add_argument("--mood", choices=MOODS + ["stranger"])
    options = options.parse_args()
    service = Service()
    random.seed(1)

    class Guest(BaseHTTPRequestHandler):
        def parse_request(self):
            if not super().parse_request():
                return False
            first, _, rest = self.path[1:].partition("/")
            self.mood = first if first in MOODS else options.mood
            if first in MOODS:
                self.path = "/" + rest
            return True

        def answer(self, reply, status=200):
            if self.mood == "slow":
                time.sleep(20)
            if self.mood == "lost":
                return
            if self.mood == "down":
                reply, status = {"ok": False, "error": "tired"}, 500
            if self.mood == "moved":
                status = 302
            if self.mood == "rude":
                reply = made_rude(reply)
            if self.mood == "odd":
                reply = {key: made_odd(part) if key != "ok" else part for key, part in reply.items()}
            if self.mood == "bomb" and self.path.endswith("/download"):
                reply = bomb()
            text = json.dumps(reply).encode() if self.mood != "moved" else b""
            self.send_response(status)
            self.send_header("Content-Type", "application/json")
            self.send_header("Content-Length", str(len(text)))
            if self.mood == "moved":
                self.send_header("Location", self.path)
            self.end_headers()
            self.wfile.write(text[:len(text) // 2] if self.mood == "broken" else text)

        def end_headers(self):
            self.send_header("Access-Control-Allow-Origin", "*")  # for the game in a browser
            super().end_headers()

        def do_OPTIONS(self):
            self.send_response(204)
            self.send_header("Access-Control-Allow-Headers", "Content-Type, X-Signature")
            self.end_headers()

        def do_GET(self):
            path, _, query = self.path.partition("?")
            asked = {"/ranking": service.ranking, "/ranking/cards": service.cards, "/ranking/run": service.run}
            query = dict(urllib.parse.parse_qsl(query))
            self.answer(asked[path](query) if path in asked else {"ok": False, "error": "not_found"})

        def do_POST(self):
            text = self.rfile.read(int(self.headers["Content-Length"]))
            signature = hmac.new(options.key.encode(), text, hashlib.sha256).hexdigest()
            if not hmac.compare_digest(signature, self.headers.get("X-Signature", "")):
                return self.answer({"ok": False, "error": "signature"}, 400)
            asked = {"/ranking/submit": service.submit, "/ranking/rename": service.rename,
                     "/savedata/info": service.info, "/savedata/upload": service.upload,
                     "/savedata/download": service.download}
            self.answer(asked[self.path](json.loads(text)) if self.path in asked else
                        {"ok": False, "error": "not_found"})

    server = ThreadingHTTPServer(("127.0.0.1", options.port), Guest)
    if options.mood == "stranger":
        introduce_as_stranger(server)
    scheme = "https" if options.mood == "stranger" else "http"
    print(f"{scheme}://127.0.0.1:{server.server_port}/ranking", flush=True)
    server.serve_forever()


if __name__ == "__main__":
    main()
