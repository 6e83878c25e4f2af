"""Where cream lies on a face, on one that is unrolled: places and sizes in metres."""

# Three ways to be hit: across, height and radius on the unrolled face; a positive side is the cheek that the picture shows. One generous splat
# lies over one side of the face, eye and all, while the other eye looks out as wide as it can: cream around an eye would be a caricature on dark
# faces. None comes near the mouth, where it would be a beard.
SMEARS = {
    1: [[(0.094, 1.230, 0.026), (0.092, 1.256, 0.038), (0.070, 1.288, 0.047), (0.054, 1.322, 0.044), (0.028, 1.346, 0.030)]],
    2: [[(0.100, 1.236, 0.025), (0.088, 1.262, 0.039), (0.064, 1.286, 0.045), (0.064, 1.320, 0.047), (0.060, 1.350, 0.032)]],
    3: [[(0.112, 1.256, 0.026), (0.094, 1.274, 0.038), (0.064, 1.294, 0.046), (0.034, 1.330, 0.040), (-0.004, 1.354, 0.026)]],
}
DOLLOPS = {  # where more of it sticks: across, height, radius
    1: [(0.072, 1.286, 0.020), (0.040, 1.330, 0.015), (0.094, 1.246, 0.012)],
    2: [(0.064, 1.300, 0.021), (0.088, 1.258, 0.014), (0.056, 1.346, 0.013)],
    3: [(0.066, 1.292, 0.020), (0.022, 1.338, 0.015), (0.100, 1.262, 0.013)],
}
SPLASHES = {  # its round fingers, and drops that flew farther
    1: [(0.018, 1.262, 0.013), (0.006, 1.250, 0.012), (0.006, 1.326, 0.014), (-0.008, 1.334, 0.009), (0.060, 1.362, 0.016), (-0.078, 1.238, 0.0095), (-0.040, 1.346, 0.0080)],
    2: [(0.016, 1.272, 0.013), (0.004, 1.252, 0.014), (0.018, 1.336, 0.015), (0.004, 1.346, 0.010), (-0.082, 1.244, 0.0100), (-0.034, 1.352, 0.0085)],
    3: [(0.020, 1.268, 0.013), (0.005, 1.251, 0.013), (0.070, 1.240, 0.016), (-0.030, 1.352, 0.013), (0.074, 1.356, 0.016), (-0.084, 1.240, 0.0100), (-0.052, 1.340, 0.0085)],
}
DRIPS = {  # run down later, and end above the jaw: lower ones would stick out of the neck
    1: [((0.076, 1.240), (0.077, 1.204), 0.0085), ((0.100, 1.232), (0.101, 1.192), 0.0095)],
    2: [((0.080, 1.244), (0.081, 1.200), 0.0090), ((0.104, 1.238), (0.105, 1.206), 0.0085)],
    3: [((0.072, 1.240), (0.073, 1.202), 0.0090), ((0.098, 1.250), (0.099, 1.210), 0.0085)],
}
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
