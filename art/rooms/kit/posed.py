"""The game's own models and clips: where the bones of somebody are at a moment."""
from pathlib import Path
import numpy as np
from scipy.spatial.transform import Rotation
import glb  # noqa: F401  it finds art/kit
import gltf

ROOT = Path(__file__).resolve().parents[3]
RESOURCES = ROOT / 'content' / 'resources'


class Model(gltf.Model):
    """one of the game's, by its resource path"""

    def __init__(self, path):
        super().__init__(RESOURCES / f'{path}.glb')

    def name_of(self, material):
        """of its picture"""
        index = material.get('pbrMetallicRoughness', {}).get('baseColorTexture', {}).get('index')
        return None if index is None else self.json['images'][self.json['textures'][index]['source']].get('name')

    def picture(self, material):
        from io import BytesIO
        from PIL import Image

        index = material.get('pbrMetallicRoughness', {}).get('baseColorTexture', {}).get('index')
        if index is None:
            return None
        view = self.json['bufferViews'][self.json['images'][self.json['textures'][index]['source']]['bufferView']]
        start = view.get('byteOffset', 0)
        return np.asarray(Image.open(BytesIO(self.raw[start : start + view['byteLength']])).convert('RGBA')) / 255.0


def pose_of(clip, moment):
    """turn and place of each bone that a clip moves"""
    model, pose = Model(clip), {}
    for channel in model.json['animations'][0]['channels']:
        sampler = model.json['animations'][0]['samplers'][channel['sampler']]
        times, values = model.column(sampler['input'])[:, 0], model.column(sampler['output'])
        bone = model.json['nodes'][channel['target']['node']]['name']
        pose.setdefault(bone, {})[channel['target']['path']] = [np.interp(moment, times, v) for v in values.T]
    return pose


def matrices(model, pose):
    """where each joint of a model is, by name, ready to be multiplied with points"""
    nodes, places = model.json['nodes'], {}

    def visit(index, above):
        node = nodes[index]
        move = pose.get(node.get('name'), {})
        own = np.eye(4)
        own[:3, :3] = Rotation.from_quat(move.get('rotation', node.get('rotation', (0, 0, 0, 1)))).as_matrix()
        own[:3, 3] = move.get('translation', node.get('translation', (0, 0, 0)))
        places[index] = above @ own
        for child in node.get('children', ()):
            visit(child, places[index])

    for index in model.json['scenes'][0]['nodes']:
        visit(index, np.eye(4))
    skin = model.json['skins'][0]
    binds = model.column(skin['inverseBindMatrices']).reshape(-1, 4, 4).transpose(0, 2, 1)
    return {nodes[j]['name']: places[j] @ b for j, b in zip(skin['joints'], binds)}
