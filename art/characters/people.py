"""The heads and bodies: builds, colours (linear light; tints of near-white textures) and faces.

The game replaces the skin's colour of everybody but the designer."""

PEOPLE = {
    'girl': dict(
        build='slim', face={'mouth width': .5}, skin=(.93, .64, .52), faces='girl', iris=0, brow=0, lash=0, lashes=1.55,
        brow_colour=(.060, .030, .022), makeup=dict(lips=(.93, .52, .52), lip_strength=.55)),
    'boy': dict(
        build='sturdy', skin=(.90, .61, .48), faces='boy', iris=0, brow=0, lash=0, lashes=.6, lines=.62,
        brow_colour=(.045, .024, .018), face={'jaw width': .75, 'chin length': .35, 'nose size': .6, 'chin wide': .5, 'mouth width': .5},
        makeup=dict(lips=(.90, .58, .54), lip_strength=.4, shadow_strength=.1, blush_strength=.6)),
    'designer': dict(
        build='round', skin=(.80, .50, .34), faces='girl', iris=2, brow=2, lash=2, lashes=1.65,
        brow_colour=(.10, .05, .06), face={'full cheeks': .9, 'jaw width': .5, 'mouth width': 1.3, 'nose size': .3, 'nose turned up': .4},
        makeup=dict(lips=(1, .40, .42))),
}
