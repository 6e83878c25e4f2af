"""Reads a tune: its heading, its parts and its sections. README.md explains how to write one."""
from pathlib import Path


class Tune:
    def __init__(self, path, preview=False):
        self.name = Path(path).stem + ('_preview' if preview else '')
        self.heading = {'swing': '0', 'echo': '1.6', 'bright': '3', 'seed': '1'}
        self.parts = {}      # name -> {'instrument': ..., 'level': ..., ...}
        self.sections = {}   # name -> {part name -> list of bars, each a list of words}
        section = None
        for line in Path(path).read_text().splitlines():
            words = line.split()
            if not words or words[0] == '#':
                continue
            if words[0].startswith('['):
                section = self.open_section(' '.join(words).strip('[]').split())
            elif section is None:
                self.read_heading(words)
            else:
                self.read_bars(section, line)
        self.tempo = float(self.heading['tempo'])
        self.beats = int(self.heading['beats'])
        self.order = self.heading['preview' if preview else 'order'].split()
        self.refuse_odd_lengths()

    def read_heading(self, words):
        if words[0] == 'part':
            name, instrument, *pairs = words[1:]
            self.parts[name] = dict(zip(pairs[::2], pairs[1::2]), instrument=instrument)
        else:
            self.heading[words[0]] = ' '.join(words[1:])

    def open_section(self, words):
        """[B] starts empty; [B like A] starts with everything that A has."""
        self.sections[words[0]] = section = {'new': set()}
        if len(words) == 3 and words[1] == 'like':
            section.update({part: bars for part, bars in self.sections[words[2]].items() if part != 'new'})
        return section

    def read_bars(self, section, line):
        part, bars = line.split(None, 1)
        if part != 'chords' and part not in self.parts:
            raise ValueError(f'{self.name}: no part is called {part!r}')
        if part not in section['new']:
            section['new'].add(part)
            section[part] = []
        if bars.strip() == 'silent':
            return
        for bar in bars.strip().strip('|').split('|'):
            words = bar.split()
            section[part] = section[part] + [section[part][-1] if words == ['%'] else words]

    def refuse_odd_lengths(self):
        """A forgotten bar would shift a whole melody, so every part must fill its section exactly."""
        for name, section in self.sections.items():
            for part, bars in section.items():
                if part != 'new' and bars and len(section['chords']) % len(bars):
                    raise ValueError(f"{self.name} [{name}]: {part} has {len(bars)} bars for {len(section['chords'])}")

    @property
    def bars(self):
        return sum(len(self.sections[name]['chords']) for name in self.order)

    @property
    def seconds(self):
        return self.bars * self.beats * 60 / self.tempo
