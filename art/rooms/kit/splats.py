"""Where cream lies on a face, on one that is unrolled: places and sizes in metres."""

# Three ways to be hit: across, height, radius, height of each heap on the unrolled face; a positive side is the cheek that the picture shows.
# A thick mass lies over the nose, one cheek and one eyebrow. None lies around the mouth: lips that it leaves free would be a caricature on dark skin,
# and a beard on any.
HEAPS = {
    1: [  # half a face
        (0.004, 1.263, 0.024, 0.040),
        (0.004, 1.290, 0.017, 0.020),
        (0.048, 1.252, 0.026, 0.034),
        (0.080, 1.250, 0.034, 0.034),
        (0.098, 1.278, 0.030, 0.027),
        (0.090, 1.318, 0.028, 0.027),
        (0.056, 1.340, 0.034, 0.037),
        (0.026, 1.332, 0.022, 0.023),
    ],
    2: [  # from the far brow over the nose down to the jaw
        (0.000, 1.263, 0.024, 0.040),
        (-0.050, 1.343, 0.035, 0.037),
        (-0.082, 1.322, 0.028, 0.027),
        (-0.020, 1.328, 0.024, 0.024),
        (-0.002, 1.292, 0.019, 0.023),
        (0.046, 1.252, 0.026, 0.030),
        (0.078, 1.244, 0.036, 0.038),
        (0.100, 1.222, 0.026, 0.026),
    ],
    3: [  # the far cheek, and up again at the other temple
        (-0.004, 1.263, 0.024, 0.040),
        (-0.006, 1.286, 0.018, 0.022),
        (-0.050, 1.252, 0.026, 0.034),
        (-0.080, 1.250, 0.036, 0.034),
        (0.046, 1.344, 0.034, 0.035),
        (0.076, 1.334, 0.034, 0.034),
        (0.098, 1.304, 0.026, 0.024),
    ],
}
SPLASHES = {  # arms that it throws out when it hits: from, to, radius
    1: [((0.040, 1.350), (0.010, 1.372), 0.0125), ((-0.012, 1.264), (-0.052, 1.254), 0.0120)],
    2: [((-0.055, 1.350), (-0.030, 1.380), 0.0125), ((0.084, 1.240), (0.104, 1.276), 0.0115), ((-0.014, 1.264), (-0.054, 1.254), 0.0110)],
    3: [((0.060, 1.350), (0.030, 1.376), 0.0125), ((-0.076, 1.260), (-0.100, 1.294), 0.0115), ((0.012, 1.264), (0.054, 1.254), 0.0130)],
}
DRIPS = {  # run down later, each with a thick drop below, and end above the jaw: lower ones would stick out of the neck
    1: [((0.086, 1.240), (0.087, 1.208), 0.0075), ((0.020, 1.345), (0.016, 1.304), 0.0065), ((0.104, 1.262), (0.106, 1.226), 0.0065)],
    2: [((0.084, 1.236), (0.086, 1.206), 0.0075), ((-0.084, 1.312), (-0.087, 1.266), 0.0070), ((0.104, 1.232), (0.105, 1.206), 0.0065)],
    3: [((-0.084, 1.240), (-0.085, 1.208), 0.0075), ((0.086, 1.305), (0.088, 1.256), 0.0075), ((-0.104, 1.250), (-0.106, 1.214), 0.0070)],
}
PEEKS = {1: 1, 2: -1, 3: 1}  # whose eye is half buried
FRUIT = {1: (0.074, 1.252), 2: (0.004, 1.266), 3: (-0.070, 1.254)}  # never on the forehead: there it would be a jewel
# What a bite leaves: none of it near the lips, where it would be a moustache or a beard, and on each face something else.
TASTE = {
    'girl': [  # a dot on the nose, and a swipe that thins out over the cheek
        (0.003, 1.247, 0.012, 0.010),
        (-0.006, 1.242, 0.009, 0.007),
        (0.0650, 1.2310, 0.0100, 0.0080),
        (0.0705, 1.2315, 0.0092, 0.0074),
        (0.0760, 1.2335, 0.0080, 0.0066),
        (0.0810, 1.2365, 0.0068, 0.0056),
        (0.0855, 1.2405, 0.0056, 0.0046),
    ],
    'boy': [  # a fuller one, and a drop
        (0.001, 1.245, 0.014, 0.013),
        (-0.007, 1.250, 0.010, 0.009),
        (0.0730, 1.2270, 0.0105, 0.0088),
    ],
}
