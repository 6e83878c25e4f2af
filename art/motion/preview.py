"""The clips with their whole skeleton in one file, as the viewer of art/characters wants them."""
from places import BONES
from export import Glb


def save(folder, motions):
    glb = Glb()
    for path, (times, turns, shifts) in motions.items():
        moves = {}
        for bone, shift in shifts.items():
            parent, joint = BONES[bone]
            moves[bone] = shift + (joint - BONES[parent][1] if parent else 0 * joint)
        glb.add_clip(path, times, {bone: turn.as_quat() for bone, turn in turns.items()}, moves)
    glb.save(f'{folder}/motions.glb')
