"""Where cream lies on a face, on one that is unrolled: places and sizes in metres."""

# Three ways to be hit, each a few strokes along which cream was smeared: across, height and radius on the unrolled face; a positive side is the
# cheek that the picture shows. They lie high on a cheek, on nose and forehead, with clear skin around both eyes. None comes near the mouth, and
# nose and cheek never join: skin that cream frames there would be a caricature on dark faces, and a beard on any.
SMEARS = {
    1: [  # cheek, nose, and the brow above
        [(0.118, 1.258, 0.012), (0.102, 1.244, 0.022), (0.082, 1.239, 0.018), (0.064, 1.243, 0.009)],
        [(0.000, 1.272, 0.007), (0.003, 1.251, 0.018)],
        [(0.104, 1.322, 0.010), (0.080, 1.345, 0.020), (0.048, 1.360, 0.026), (0.018, 1.351, 0.016), (-0.008, 1.343, 0.008)],
    ],
    2: [  # from the far brow down the nose, and the cheek
        [(-0.080, 1.341, 0.013), (-0.052, 1.353, 0.025), (-0.018, 1.353, 0.020), (0.000, 1.330, 0.011), (0.001, 1.290, 0.008), (0.001, 1.252, 0.019)],
        [(0.118, 1.260, 0.011), (0.102, 1.244, 0.022), (0.088, 1.230, 0.017), (0.082, 1.218, 0.009)],
    ],
    3: [  # the far cheek, and again the other temple
        [(-0.116, 1.260, 0.011), (-0.099, 1.244, 0.021), (-0.079, 1.240, 0.017), (-0.062, 1.244, 0.008)],
        [(-0.008, 1.249, 0.015), (0.004, 1.252, 0.017)],
        [(-0.006, 1.363, 0.008), (0.016, 1.358, 0.015), (0.046, 1.357, 0.025), (0.080, 1.342, 0.021), (0.102, 1.316, 0.011)],
    ],
}
SPLASHES = {  # drops that flew farther
    1: [(-0.086, 1.246, 0.0115)],
    2: [(0.034, 1.356, 0.0110), (-0.086, 1.246, 0.0115)],
    3: [(-0.028, 1.354, 0.0110), (0.086, 1.246, 0.0115)],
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
