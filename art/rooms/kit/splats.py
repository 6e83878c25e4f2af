"""Where cream lies on a face, on one that is unrolled: places and sizes in metres."""

# Three ways to be hit, each a few strokes along which cream was smeared: across, height and radius on the unrolled face; a positive side is the
# cheek that the picture shows. The first stroke is one generous smear: high on a cheek, up the temple, over the forehead and down the nose, with
# clear skin around both eyes. None comes near the mouth, and nose and cheek never join below an eye: skin that cream frames there would be a
# caricature on dark faces, and a beard on any.
SMEARS = {
    1: [
        [(0.070, 1.238, 0.010), (0.090, 1.238, 0.020), (0.112, 1.252, 0.023), (0.122, 1.284, 0.016), (0.112, 1.322, 0.018), (0.084, 1.349, 0.025),
         (0.044, 1.360, 0.028), (0.010, 1.346, 0.021), (0.000, 1.318, 0.013), (0.000, 1.284, 0.011), (0.002, 1.252, 0.019)],
    ],
    2: [  # cheek, temple and brow; the nose has a strip of its own
        [(0.074, 1.236, 0.012), (0.092, 1.236, 0.022), (0.114, 1.254, 0.024), (0.122, 1.288, 0.017), (0.110, 1.326, 0.021), (0.080, 1.350, 0.028),
         (0.044, 1.364, 0.021)],
        [(0.010, 1.292, 0.009), (0.002, 1.268, 0.013), (0.001, 1.250, 0.020)],
    ],
    3: [  # the far cheek and temple
        [(-0.066, 1.240, 0.010), (-0.088, 1.238, 0.020), (-0.112, 1.254, 0.022), (-0.121, 1.288, 0.016), (-0.110, 1.324, 0.019), (-0.080, 1.350, 0.026),
         (-0.036, 1.360, 0.028), (-0.006, 1.342, 0.019), (0.000, 1.312, 0.012), (0.000, 1.282, 0.011), (0.003, 1.252, 0.019)],
    ],
}
DOLLOPS = {  # where more of it sticks: across, height, radius
    1: [(0.106, 1.252, 0.013), (0.060, 1.358, 0.016), (0.018, 1.352, 0.012)],
    2: [(0.106, 1.250, 0.013), (0.078, 1.354, 0.016)],
    3: [(-0.104, 1.250, 0.013), (-0.050, 1.358, 0.016), (-0.014, 1.352, 0.012)],
}
SPLASHES = {  # drops that flew farther
    1: [(-0.086, 1.246, 0.0115)],
    2: [(-0.030, 1.352, 0.0110), (-0.086, 1.246, 0.0115)],
    3: [(0.040, 1.352, 0.0110), (0.086, 1.246, 0.0115)],
}
DRIPS = {  # run down later, and end above the jaw: lower ones would stick out of the neck
    1: [((0.100, 1.236), (0.101, 1.198), 0.0095)],
    2: [((0.108, 1.242), (0.109, 1.206), 0.0090)],
    3: [((-0.098, 1.238), (-0.099, 1.198), 0.0095)],
}
FRUIT = {1: (0.100, 1.244), 2: (0.100, 1.242), 3: (-0.080, 1.242)}  # never on the forehead: there it would be a jewel
# What a bite leaves: none of it near the lips, where it would be a moustache or a beard, and on each face something else.
TASTE = {
    'girl': [  # a dot on the nose, and a swipe that thins out over the cheek
        (0.003, 1.247, 0.012),
        (-0.006, 1.242, 0.009),
        (0.0650, 1.2310, 0.0100),
        (0.0705, 1.2315, 0.0092),
        (0.0760, 1.2335, 0.0080),
        (0.0810, 1.2365, 0.0068),
        (0.0855, 1.2405, 0.0056),
    ],
    'boy': [  # a fuller one, and a short swipe
        (0.001, 1.245, 0.014),
        (-0.007, 1.250, 0.010),
        (0.0680, 1.2275, 0.0085),
        (0.0740, 1.2295, 0.0100),
        (0.0800, 1.2330, 0.0080),
        (0.0850, 1.2375, 0.0058),
    ],
}
