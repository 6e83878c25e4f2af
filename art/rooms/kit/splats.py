"""Where cream lies on a face, on one that is unrolled: places and sizes in metres."""

# Three ways to be hit: across, height and radius of each heap on the unrolled face; a positive side is the cheek that the picture shows.
# A few large heaps lie over nose, cheek and forehead, with clear skin around both eyes. None lies around the mouth: lips that it leaves free
# would be a caricature on dark skin, and a beard on any.
HEAPS = {
    1: [  # nose, cheek and forehead
        (0.000, 1.249, 0.022),
        (0.098, 1.232, 0.034),
        (0.072, 1.222, 0.020),
        (0.058, 1.354, 0.034),
        (0.018, 1.358, 0.025),
    ],
    2: [  # the far brow, the nose and the jaw
        (0.000, 1.249, 0.023),
        (0.090, 1.224, 0.034),
        (0.110, 1.246, 0.020),
        (-0.050, 1.354, 0.034),
        (-0.012, 1.358, 0.024),
    ],
    3: [  # the far cheek, and again the other temple
        (0.000, 1.249, 0.022),
        (-0.088, 1.232, 0.032),
        (-0.066, 1.222, 0.019),
        (0.052, 1.354, 0.034),
        (0.088, 1.338, 0.024),
    ],
}
SPLASHES = {  # drops that flew farther
    1: [(-0.026, 1.346, 0.0085), (0.107, 1.284, 0.0090), (-0.070, 1.232, 0.0080)],
    2: [(-0.100, 1.308, 0.0090), (0.028, 1.342, 0.0085), (-0.064, 1.228, 0.0080)],
    3: [(0.000, 1.346, 0.0085), (0.098, 1.250, 0.0085), (0.074, 1.230, 0.0095)],
}
DRIPS = {  # run down later, and end above the jaw: lower ones would stick out of the neck
    1: [((0.078, 1.232), (0.079, 1.198), 0.0095), ((0.100, 1.232), (0.101, 1.208), 0.0085)],
    2: [((0.078, 1.226), (0.079, 1.192), 0.0095), ((-0.094, 1.318), (-0.098, 1.276), 0.0085)],
    3: [((-0.078, 1.230), (-0.079, 1.198), 0.0095), ((0.096, 1.324), (0.099, 1.276), 0.0090)],
}
FRUIT = {1: (0.096, 1.236), 2: (0.088, 1.230), 3: (-0.066, 1.232)}  # never on the forehead: there it would be a jewel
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
    'boy': [  # a fuller one, and a drop
        (0.001, 1.245, 0.014),
        (-0.007, 1.250, 0.010),
        (0.0730, 1.2270, 0.0105),
    ],
}
