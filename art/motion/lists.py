"""The lists that the game reads: clips by actor, dance records, controllers."""


def write(library, loops, resources):
    pass
