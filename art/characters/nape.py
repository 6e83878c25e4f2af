"""The nape: neck and head are two models, but behind, where hair leaves them to be seen, they look like one soft form in one light."""
import numpy as np
import face
import sdf
import skeleton
from sdf import ramp

SOFT = 3.6                              # so far around the neck its skin rises to the head's


def behind(p):
    """Below the chin the head keeps its edge, or no face would have one."""
    return ramp(-3.5, 3.5, p[:, 1])


def soft(p):
    return .05 + SOFT * behind(p)


def fine(p):
    """For sculpt(): 0 where neck and head meet, 1 elsewhere."""
    return np.maximum(ramp(2.5, 4.5, np.abs(p[:, 2] - 125)), ramp(-3, -5, p[:, 1]))


class Nape:
    """Of one person: heads are as wide there as their jaws."""

    def __init__(self, body, amounts):
        self.body, self.amounts = body, amounts

    def unmoved(self, p):
        """Where points of this head come from."""
        plain = p
        for _ in range(3):
            plain = p - face.moved(plain, self.amounts)
        return plain

    def head(self, p):
        return face.skull(self.unmoved(p))      # elsewhere neck and jaw would break through each other

    def joined(self, p):
        return sdf.join(self.head(p), self.body.neck(p), soft(p))

    def whole(self, p):
        """The body, with a collar of skin that runs out on the head and ends inside it."""
        far = self.body.neck(p) / soft(p)
        collar = sdf.cut(self.joined(p) + .12 * ramp(.45, .8, far), np.maximum((far - .85) * soft(p), 120 - p[:, 2]), .1)
        return np.minimum(self.body.whole(p), collar)

    def one_light(self, mesh):
        """Gives the points of either model the direction that the joined form has there."""
        p = mesh.points
        share = ramp(1.15, .8, self.body.neck(p) / soft(p)) * ramp(-2.5, .5, p[:, 1]) * ramp(119, 121, p[:, 2]) * ramp(-1.2, -.6, self.joined(p))
        mesh.normals = mesh.normals * (1 - share[:, None]) + sdf.normals(self.joined, p) * share[:, None]
        mesh.normals /= np.linalg.norm(mesh.normals, axis=1, keepdims=True)

    def towards_head(self, p):
        """How near to the head each point of the neck is: there it has the head's light and goes along with it."""
        return (ramp(.9, .08, self.head(p) / soft(p)) * ramp(118, 120, p[:, 2]))[:, None]

    def below_the_jaw(self, p):
        """A soft shadow from the ear lobes to the chin, on head and neck alike: where they are one form, nothing else would show where a face ends."""
        _, y, z = (self.unmoved(p) - skeleton.HEAD).T
        return (ramp(-.4, 2.2, .8 * (y - 1) - 6.4 - z) * ramp(5.5, 1.5, y) * ramp(-22, -15, z))[:, None] * sdf.vec(.25, .35, .31)

    def weights(self, p):
        head = self.towards_head(p)
        return skeleton.skin_weights(p) * (1 - head) + skeleton.only('Head', p) * head

    def hair_weights(self, p):
        """Short hair goes along with the head; only what lies on the neck stays there as its skin does."""
        on_neck = ramp(2.5, 1, self.body.neck(p)) * behind(p)
        return self.weights(p) * on_neck[:, None] + skeleton.only('Head', p) * (1 - on_neck)[:, None]
