"""In front of the camera and on the stage: poses, joy, the crown, and good losers."""
from motion import both, mix
from .book import clip
from .life import blink, breathe, say
from .stand import STAND, act, beyond, fist_on_hip, hand, hand_on_hip, light

APART = {
    'ankleL': (.050, 0, 0),
    'footL': (0, 18, 0),
    'kneeL': (.3, 0, 1),
    'ankleR': (-.050, 0, 0),
    'footR': (0, 18, 0),
    'kneeR': (-.3, 0, 1)
}
CLOSE = {
    'ankleL': (-.010, 0, 0),
    'footL': (0, 8, 0),
    'kneeL': (.1, 0, 1),
    'ankleR': (.010, 0, 0),
    'footR': (0, 8, 0),
    'kneeR': (-.1, 0, 1)
}
ZOV, ZUNA, VOVEZ = STAND[1], STAND[2], STAND[3]


def pose(base, *parts, **more):
    out = dict(base)
    for part in parts:
        out.update(part)
    return out | more


# ---- Zov: fists, jumps, a wink
def zov_peace(shift=0):
    return pose(
        ZOV, fist_on_hip('L'),
        hand('R', 'peace', wrist=(.205, 1.400 + shift, .130), elbow=(.8, -.9, .1), back=(.15, -.1, -1),
             point=(-.10, 1, .05)), hips=(-.030, 0, 0), hips_turn=(0, 8, 5), spine=(-2, 6, -7), head=(2, -4, -11),
        smile=2.2, jaw=7, brows=.6, ankleL=(.030, 0, .020), footL=(0, 10, 0), heelL=26, kneeL=(-.05, 0, 1))


ZOV_STRONG = pose(
    ZOV, APART,
    hand('LR', 'fist', wrist=(.285, 1.475, .045), elbow=(1, .02, .05), back=(.75, .2, .3), point=(-.35, .9, .1)),
    hips=(0, 0, 0), hips_turn=(0, 0, 0), spine=(-4, 0, 0), head=(-2, 4, 6), smile=2.2, jaw=8, brows=1)
ZOV_HERO = pose(ZOV, APART, fist_on_hip('LR'), hips=(0, 0, 0), hips_turn=(0, 0, 0), spine=(-6, -4, 0), head=(-4, 6, 4),
                smile=2, brows=.5)
ZOV_YES = pose(
    ZOV, APART,
    hand('LR', 'fist', wrist=(.270, 1.660, .020), elbow=(1, -.3, .2), back=(.3, .1, -.9), point=(.25, 1, .05)),
    hips=(0, 0, 0), hips_turn=(0, 0, 0), spine=(-6, 0, 0), head=(-7, 0, 4), smile=2.5, jaw=11, brows=1.4)
ZOV_YOU = pose(
    ZOV, fist_on_hip('L'),
    hand('R', 'finger', wrist=(.130, 1.275, .365), elbow=(.7, -.7, 0), back=(.5, .8, 0), point=(-.12, .05, 1)),
    hips=(-.020, 0, 0), hips_turn=(0, 10, 4), spine=(2, 16, -4), head=(1, 0, -8), smile=2, jaw=6, winkL=1, brows=.5)
ZOV_KICK = pose(
    ZOV, hand('L', 'fist', wrist=(.215, 1.060, .175), elbow=(.6, -.2, -.9), back=(.95, .1, 0), point=(-.10, .35, .95)),
    hand('R', 'fist', wrist=(.250, 1.020, -.100), elbow=(.6, .2, -.9), back=(.95, .1, 0), point=(0, -.3, 1)),
    hips=(.030, 0, 0), hips_turn=(2, -8, -5), spine=(0, -12, 6), head=(0, 2, -8), smile=2.2, jaw=7, brows=.7,
    ankleL=(-.040, 0, 0), footL=(0, 6, 0), ankleR=(.030, .200, -.230), footR=(62, 0, 0), kneeR=(0, 0, 1))


def crouch(base, deep=.07, **more):
    """Gathering strength for a jump."""
    return pose(
        base, CLOSE,
        hand('LR', 'loose fist', wrist=(.250, 1.030, -.040), elbow=(.5, .2, -.9), back=(.95, .1, 0),
             point=(0, -.2, .9)), hips=(0, -deep, -.010), hips_turn=(12, 0, 0), spine=(14, 0, 0), head=(2, 0, 0),
        **dict(smile=1.6, brows=.3) | more)


def in_the_air(base, high=.085, wide=.050):
    """The same pose off the floor, toes down."""
    return base | {'hips': (0, 0, 0)} | both(ankle=(wide, high, -.020), foot=(32, 10, 0), heel=0)


def jump(start, base, high):
    """Keys from leaving the floor to standing on it again, half a second later."""
    rising = {k: v for k, v in mix(crouch(base), base, .45).items() if k[:-1] in ('wrist', 'elbow')}
    return [(start, pose(base, rising, **both(heel=38))), (start + .16, in_the_air(base, high)),
            (start + .32, pose(base, CLOSE, hips=(0, -.010, 0), **both(heel=14))),
            (start + .44, pose(base, CLOSE, hips=(0, -.055, 0), spine=(5, 0, 0)))]


# ---- Zuna: open arms, hearts, hands at her cheeks
def zuna_wave(out=0.):
    return pose(
        ZUNA,
        hand('R', 'open', wrist=(.205 + .030 * out, 1.400, .100), elbow=(.6, -.9, -.1), back=(.1, -.05, -1),
             point=(.02 + .30 * out, 1, .05)),
        hand('L', 'soft', wrist=(.035, 1.185, .150), elbow=(.9, -.6, -.2), back=(.15, .25, .95),
             point=(-.90, .42, .15)), hips=(-.022, 0, 0), hips_turn=(0, 0, 4), spine=(-1, 0, -5), head=(1, 2, 11),
        smile=2.2, jaw=6, brows=.8)


ZUNA_CHEEKS = pose(
    ZUNA,
    hand('LR', 'flat', on_head=1, wrist=(.112, 1.335, .105), elbow=(.85, -.75, .15), back=(.80, -.25, .55),
         point=(-.13, .97, -.08), curl=(6, 6, 8, 11, 16)), hips=(.020, 0, 0), hips_turn=(0, 0, -5), spine=(-1, 0, 6),
    head=(2, 2, -12), smile=2, jaw=5, brows=.9, shrug=4, ankleR=(.020, 0, .040), heelR=28, kneeR=(.08, 0, 1),
    footR=(0, 2, 0))
ZUNA_CHIN = pose(
    ZUNA,
    hand('LR', 'flat', on_head=1, curl=(0, 8, 10, 12, 14), thumb=(10, 0), wrist=(.034, 1.298, .108), elbow=(.7, -1, .1),
         back=(.62, -.30, .74), point=(.42, .90, -.05)), hips=(.018, 0, 0), hips_turn=(0, 0, -4), spine=(1, 0, 5),
    head=(0, 0, -11), smile=2.3, jaw=5, brows=.9, ankleL=(-.020, 0, 0), ankleR=(.035, 0, -.060), heelR=38,
    footR=(0, 0, 0), kneeR=(.05, 0, 1))
ZUNA_BEHIND = pose(
    ZUNA,
    hand('LR', 'soft', on_hips=1, wrist=(.066, 1.045, -.150), elbow=(1, .10, -.35), back=(.15, .05, .98),
         point=(-.95, -.22, -.08)), hips=(-.020, 0, 0), hips_turn=(0, 12, 5), spine=(2, 16, -7), head=(2, 4, 12),
    smile=2.3, jaw=4, brows=.9, ankleL=(.030, 0, .075), footL=(0, 14, 0), heelL=-16, kneeL=(.15, 0, 1))
ZUNA_PAST = pose(ZUNA_BEHIND,
                 hand('LR', 'soft', wrist=(.330, 1.060, -.040), elbow=(.5, .1, -.9), back=(.50, .85, 0),
                      point=(.80, -.50, .05)), head=(2, 0, 3), ankleL=(.010, 0, .025),
                 heelL=0)  # hands on their way behind her
ZUNA_HEART = pose(
    ZUNA,
    hand('LR', 'soft', curl=(0, 34, 36, 38, 40), fold=(0, 30, 30, 30, 30), spread=-2, thumb=(0, 90),
         wrist=(.073, 1.185, .225), elbow=(1, -.5, -.1), back=(.85, .42, -.1), point=(-.36, .92, 0)),
    hips=(-.016, 0, 0), hips_turn=(0, 0, 3), spine=(0, 0, -3), head=(4, 0, 10), smile=2.2, jaw=5, brows=.6)
ZUNA_OPEN = pose(
    ZUNA, hand('LR', 'open', wrist=(.290, 1.700, .060), elbow=(1, -.3, 0), back=(.15, -.2, -1),
               point=(.36, 1, .1)), hips=(0, 0, 0), hips_turn=(0, 0, 0), spine=(-5, 0, 0), head=(-5, 0, 6), smile=2.4,
    jaw=10, brows=1.2, **both(heel=18))


# ---- Vovez: long lines, slow hands
def vovez_greet(turn=0):
    """With her outer hand, the other before her waist: on the title Zuna waves close beside her."""
    return pose(
        VOVEZ,
        hand('R', 'fine', wrist=(.240, 1.400, .100), elbow=(.5, -.95, -.1), back=(.30 + turn, -.1, -1),
             point=(-.02, 1, .1)),
        hand('L', 'soft', wrist=(.050, 1.060, .170), elbow=(.4, -1, -.4), back=(.05, .20, .97), point=(-.95, .10, .05)),
        hips=(-.012, 0, 0), hips_turn=(0, 4, 3), spine=(-5, 0, -5), head=(-3, 2, 8), smile=1.6, jaw=3, brows=.5)


VOVEZ_HAIR = pose(
    VOVEZ,
    hand('L', 'fine',
         on_head=1, wrist=(.240, 1.565, .010), elbow=(.9, .55, .1), back=(.55, .4, -.5), point=(-.82, .30, -.30)),
    hand_on_hip('R'), hips=(.032, 0, 0), hips_turn=(0, 20, -8), spine=(-6, 14, 8), head=(-4, -12, -10), smile=1.2,
    lids=.12, brows=.4)
VOVEZ_VOGUE = pose(
    VOVEZ,
    hand('R', 'fine', wrist=(.165, 1.680, .050), elbow=(1, .25, .05), back=(.30, .90, .25), point=(-.95, .22, .15)),
    hand_on_hip('L'), hips=(-.034, 0, 0), hips_turn=(0, -14, 8), spine=(-6, -10, -9), head=(-5, 10, 9), smile=1.8,
    jaw=3, brows=.7, lids=.06, ankleL=(-.030, 0, .100), footL=(0, 4, 0), ankleR=(0, 0, -.020), footR=(0, 18, 0))
VOVEZ_CHIN = pose(
    VOVEZ,
    hand('L', 'fine', on_head=1, curl=(10, 18, 50, 56, 56), wrist=(.108, 1.300, .132), elbow=(.8, -1, 0),
         back=(.80, -.25, .55), point=(-.40, .90, .02)),
    hand('R', 'soft', wrist=(-.045, 1.075, .170), elbow=(1, -.3, -.1), back=(.05, .20, .97),
         point=(-.95, .10, .05)), hips=(.030, 0, 0), hips_turn=(0, 16, -7), spine=(-4, 14, 6), head=(-2, -4, -9),
    smile=1.8, jaw=2, brows=.8, lids=.08)
VOVEZ_FREE = pose(
    VOVEZ,
    hand('R', 'soft', wrist=(.245, 1.020, .130), elbow=(.8, -.2, -.5), back=(.55, .60, .50), point=(-.45, -.45, .75)),
    hand('L', 'fine', wrist=(.240, 1.150, .180), elbow=(.6, -.8, -.3), back=(.70, .20, .60), point=(.05, .50, .80)),
    smile=1.6)
VOVEZ_SIDE = pose(VOVEZ, hand_on_hip('L'), light('R'), hips=(0, 0, 0), hips_turn=(0, -58, 0), spine=(-5, -66, 0),
                  head=(-3, -6, 7), smile=2.2, jaw=5, brows=.7, ankleL=(-.095, 0, .075), footL=(0, -50, 0),
                  kneeL=(-1.2, 0, 1), ankleR=(.085, 0, -.060), footR=(0, 70, 0), kneeR=(-2.2, 0, 1), heelL=16)
VOVEZ_HIGH = pose(
    VOVEZ, hand('L', 'fine', wrist=(.235, 1.690, .030), elbow=(1, -.2, .1), back=(.5, .2, -.6), point=(.22, 1, .02)),
    hand_on_hip('R'), hips=(.030, 0, 0), hips_turn=(0, 10, -7), spine=(-6, 0, 7), head=(-6, -2, -6), smile=2, jaw=6,
    brows=.8)


def arrive(when, before, pose, amount=.10, settle=.24):
    """Keys that reach a pose at `when`, swing over and settle."""
    return [(when, beyond(before, pose, amount)), (when + settle, pose)]


@clip(5.)
def photo_camera01(girl):
    """Hello! A greeting, then a second pose for the second picture."""
    if girl == 1:
        peace = zov_peace()
        keys = act(1, 5., *arrive(.36, ZOV, peace), (1.3, pose(peace, hips=(-.036, 0, 0), head=(2, -4, -15), winkL=1)),
                   (1.75, pose(peace, winkL=1)), (2.05, peace), (2.26, crouch(ZOV, .05)),
                   *arrive(2.55, crouch(ZOV, .05), ZOV_STRONG), (3.10, ZOV_STRONG),
                   (3.40, pose(ZOV_STRONG, spine=(-4, 8, 7), head=(-2, -6, -8), hips=(-.020, 0, 0))),
                   (3.80, pose(ZOV_STRONG, spine=(-4, -8, -7), head=(-2, 6, 8), hips=(.020, 0, 0))), (4.35, ZOV_STRONG))
    elif girl == 2:
        keys = act(2, 5., (.34, zuna_wave(.5)), (.52, zuna_wave(-.2)), (.76, zuna_wave(1)), (1.0, zuna_wave(-.2)),
                   (1.24, zuna_wave(1)), (1.5, zuna_wave(.1)), (2.0, zuna_wave(.2)),
                   *arrive(2.42, zuna_wave(), ZUNA_CHIN, .04),
                   (3.4, pose(ZUNA_CHIN, spine=(1, 0, -3), hips=(.006, 0, 0), head=(0, 0, 8))), (4.35, ZUNA_CHIN))
    else:
        keys = act(3, 5., (.42, vovez_greet()), (.70, vovez_greet(.5)), (.98, vovez_greet(-.1)),
                   (1.26, vovez_greet(.4)), (1.55, vovez_greet()), (2.0, vovez_greet(.1)),
                   *arrive(2.50, vovez_greet(), VOVEZ_HAIR, .05, .3),
                   (3.6, pose(VOVEZ_HAIR, head=(-6, -4, -5), spine=(-7, 9, 7), lids=0)), (4.35, VOVEZ_HAIR))
    return keys, say('hello'), breathe(.8, 3), blink(girl, 2.25, 4.45)


def kiss(girl, side, **more):
    """Finger tips at her lips; the hand flies out afterwards."""
    return pose(
        STAND[girl],
        hand(side, 'flat', on_head=1, curl=(14, 12, 12, 14, 18), wrist=(.030, 1.285, .190), elbow=(.9, -.8, 0),
             back=(.10, -.35, .9), point=(-.16, 1, -.30)), **more)


# Vovez' hand on its way up from her side
VOVEZ_LIFTS = pose(
    VOVEZ,
    hand('L', 'soft', wrist=(.190, 1.200, .235), elbow=(.7, -.9, -.1), back=(.45, .45, .75), point=(-.45, .60, .65)),
    hand_on_hip('R'), spine=(-3, -2, 3))


@clip(5.)
def photo_camera02(girl):
    """Mwah! A kiss for the camera, then a second pose."""
    if girl == 1:
        throw = pose(
            ZOV_YOU,
            hand('R', 'peace', wrist=(.235, 1.395, .270), elbow=(.8, -.8, .1), back=(.1, .1, -1), point=(.10, 1, .25)),
            winkL=0, spine=(0, 8, -6), head=(0, -2, -9))
        keys = act(1, 5., (.22, kiss(1, 'R', hips=(-.01, 0, 0), spine=(2, 4, -2), head=(4, 0, -4), lids=1)),
                   *arrive(.52, ZOV, throw),
                   (1.35, pose(throw, winkL=1, head=(0, -2, -13))), (1.7, pose(throw, winkL=1)), (2.0, throw),
                   *arrive(2.42, throw, ZOV_KICK,
                           .08), (3.3, pose(ZOV_KICK, spine=(0, -8, 4), head=(0, 4, -3), ankleR=(.030, .225, -.215))),
                   (4.25, ZOV_KICK))
    elif girl == 2:
        throw = pose(
            ZUNA,
            hand('R', 'flat', wrist=(.120, 1.315, .330), elbow=(.8, -.8, 0), back=(.1, -1, .1), point=(.10, .12, 1)),
            hand('L', 'soft', wrist=(.035, 1.185, .150), elbow=(.9, -.6, -.2), back=(.15, .25, .95),
                 point=(-.90, .42, .15)), hips=(.010, 0, .010), spine=(4, 6, 2), head=(2, 0, -8), smile=1.6, jaw=3,
            brows=.8, heelR=22, ankleR=(.01, 0, 0))
        keys = act(2, 5., (.24, kiss(2, 'R', spine=(0, 0, -2), head=(3, 0, 6), lids=.9)), *arrive(.60, ZUNA,
                                                                                                  throw), (1.9, throw),
                   *arrive(2.36, throw, ZUNA_HEART, .05),
                   (3.4, pose(ZUNA_HEART, hips=(.016, 0, 0), head=(3, 0, -7), spine=(0, 0, 3))), (4.35, ZUNA_HEART))
    else:
        throw = pose(
            VOVEZ,
            hand('L', 'fine',
                 wrist=(.350, 1.340, .225), elbow=(.5, -.9, -.2), back=(-.15, -.9, .4), point=(.62, .42, .66)),
            hand_on_hip('R'), hips=(.030, 0, 0), hips_turn=(0, 14, -7), spine=(-5, 10, 6), head=(-3, 12, 2), smile=1.4,
            jaw=2, brows=.5)
        keys = act(3, 5., (.16, VOVEZ_LIFTS),
                   (.32, pose(kiss(3, 'L', spine=(-3, -2, 3), head=(1, -4, -4), lids=.9), hand_on_hip('R'))),
                   *arrive(.78, VOVEZ, throw, .05, .3), (1.9, throw), *arrive(2.50, throw, VOVEZ_VOGUE, .04, .3),
                   (3.5, pose(VOVEZ_VOGUE, head=(-4, -8, 2), lids=0)), (4.35, VOVEZ_VOGUE))
    return keys, say('mwah', .12), breathe(.8, 3), blink(girl, 2.2, 4.5)


@clip(4.)
def photo_camera03(girl):
    """Woo-hoo! Arms up."""
    if girl == 1:
        keys = act(1, 4., (.20, crouch(ZOV)), *jump(.36, ZOV_YES, .12), (1.02, crouch(ZOV, .06, jaw=8, smile=2.4)),
                   *jump(1.18, ZOV_YES, .12), *arrive(2.02, ZOV_YES, ZOV_HERO,
                                                      .05), (2.6, pose(ZOV_HERO, spine=(-6, 8, 0), head=(-4, -8, -5))),
                   (2.85, pose(ZOV_HERO, spine=(-6, 8, 0), head=(-4, -8, -5), winkL=1)), (3.4, ZOV_HERO))
    elif girl == 2:
        keys = act(2, 4., (.18, pose(ZUNA, hips=(0, -.03, 0), spine=(6, 0, 0))), *arrive(.46, ZUNA, ZUNA_OPEN, .06),
                   (1.0, pose(ZUNA_OPEN, hips=(-.02, 0, 0), spine=(-5, 0, -6), head=(-5, 0, 10))),
                   (1.45, pose(ZUNA_OPEN, hips=(.02, 0, 0), spine=(-5, 0, 6), head=(-5, 0, -8))),
                   (1.9, pose(ZUNA_OPEN, hips=(-.02, 0, 0), spine=(-5, 0, -6), head=(-5, 0, 10))), (2.30, ZUNA_PAST),
                   (2.58, ZUNA_BEHIND), (3.30, pose(ZUNA_BEHIND, spine=(2, 6, -4), head=(2, -2, 7))), (3.60, ZUNA_PAST))
    else:
        keys = act(3, 4., (.16, pose(VOVEZ, hips=(.01, -.02, 0), spine=(2, 0, 2))),
                   *arrive(.52, VOVEZ, VOVEZ_HIGH, .05, .3), (1.9, pose(VOVEZ_HIGH, head=(-6, 6, 2), spine=(-7, 6, 8))),
                   *arrive(2.45, VOVEZ_HIGH, VOVEZ_SIDE, .03, .25), (3.35, pose(VOVEZ_SIDE, head=(-4, -2, 3))))
    return keys, say('woo-hoo'), breathe(.6, 2), blink(girl, 2.15, 3.5)


def clap(girl, start, times, base, high=1.19, gap=.24, **more):
    """Keys of clapping hands, in front of the chest or higher."""

    def hands(apart):
        return pose(
            base,
            hand('L', 'flat', wrist=(.044 + apart, high, .215), elbow=(1, -.7, -.2), back=(.90, -.25, .15),
                 point=(-.22 + .5 * apart, .85, .45)),
            hand('R', 'flat', wrist=(.038 + apart, high + .012, .215), elbow=(1, -.7, -.2), back=(.90, .15, .15),
                 point=(-.18 + .5 * apart, .85, .45)), **more)

    keys = []
    for i in range(times):
        keys += [(start + i * gap, hands(.110)), (start + (i + .45) * gap, hands(0))]
    return keys


LOW_ARMS = hand('LR', 'fine', wrist=(.352, .998, .070), elbow=(.2, -.2, -1), back=(.45, .88, .1),
                point=(.88, -.38, .25))


@clip(3.333)
def photo_glad(girl):
    """Yay! Pure joy."""
    if girl == 1:
        up = pose(
            ZOV, APART,
            hand('R', 'fist', wrist=(.215, 1.690, .030), elbow=(1, -.3, .2), back=(.9, .1, -.3), point=(.10, 1, 0)),
            hand('L', 'fist', wrist=(.240, 1.030, .020), elbow=(.8, .3, -.6), back=(.95, .1, 0), point=(0, -.3, .9)),
            spine=(-4, -8, 5), head=(-5, 4, -4), smile=2.5, jaw=11, brows=1.4)
        pull = pose(
            ZOV, APART,
            hand('R', 'fist', wrist=(.185, 1.200, .140), elbow=(.8, -.5, -.6), back=(.9, .2, .3), point=(-.1, .9, .3)),
            fist_on_hip('L'), hips=(-.010, -.045, 0), hips_turn=(4, 0, 0), spine=(8, 14, -6), head=(2, -4, -6),
            smile=2.4, jaw=8, brows=.4, lids=.08)
        keys = act(1, 3.333, (.20, crouch(ZOV)), *jump(.36, up, .12),
                   (1.05, crouch(ZOV, .05, jaw=8, smile=2.4)), (1.30, pose(up, heelL=20, heelR=20)),
                   *arrive(1.54, up, pull, .1, .18), (1.97, pose(up, heelL=20, heelR=20)),
                   *arrive(2.24, up, pull, .08, .14), *arrive(2.66, pull, ZOV_HERO, .04, .18), (2.90, ZOV_HERO))
    elif girl == 2:
        base = pose(ZUNA, hips=(0, 0, 0), hips_turn=(0, 0, 0), spine=(2, 0, 0), head=(0, 0, 8), smile=2.4, jaw=8,
                    brows=1.1, lids=.15)
        claps = clap(2, .22, 5, base)
        claps = [(t, pose(p, hips=(0, .0, 0), **both(heel=26 if i % 2 == 0 else 2), head=(0, 0, 9 - 3.5 * (i // 2))))
                 for i, (t, p) in enumerate(claps)]
        keys = act(2, 3.333, *claps, *arrive(1.72, base, ZUNA_CHEEKS, .05),
                   (2.3, pose(ZUNA_CHEEKS, hips=(-.016, 0, 0), hips_turn=(0, 0, 4), spine=(-1, 0, -5),
                              head=(2, -2, 10))), (2.8, ZUNA_CHEEKS))
    else:
        chin = pose(
            VOVEZ,
            hand('LR', 'flat', curl=(16, 14, 16, 18, 22), wrist=(.036, 1.215, .185), elbow=(1, -.75, 0),
                 back=(.85, -.1, .40), point=(-.10, .95, .10)), hips=(0, 0, 0), hips_turn=(0, 0, 0), spine=(-2, 0, 0),
            head=(-1, 0, -8), smile=2.2, jaw=5, brows=1, **both(heel=18))

        def sway(up, s):
            """Dancing on her toes, one arm up, the other out; she never turns from the camera."""
            return pose(
                VOVEZ,
                hand('LR', 'fine', wrist=(.345, 1.185, .120), elbow=(.4, -1, -.4), back=(.30, .92, 0),
                     point=(.90, -.22, .30)),
                hand(up, 'fine', wrist=(.215, 1.695, .040), elbow=(1, -.2, .1), back=(.5, .2, -.6),
                     point=(-.05, 1, .02)), hips=(.030 * s, 0, 0), hips_turn=(0, 10 * s, -7 * s),
                spine=(-5, 4 * s, 8 * s), head=(-4, 0, -9 * s), smile=2.4, jaw=8, brows=1.1, **both(heel=16))

        keys = act(3, 3.333, *arrive(.40, VOVEZ, chin, .04, .2), *arrive(1.02, chin, sway('L', 1), .04, .14),
                   *arrive(1.50, sway('L', 1), sway('R', -1), .04, .14),
                   *arrive(2.02, sway('R', -1), VOVEZ_HIGH, .04, .3), (2.75, pose(VOVEZ_HIGH, head=(-6, 4, 0))))
    return keys, say('yay', .12), breathe(.5, 2), blink(girl, 1.6, 2.95)


@clip(3.333)
def photo_crown(girl):
    """Yippee! She has won."""
    if girl == 1:
        left, right = (pose(ZOV_YES, hips=(.025 * s, 0, 0), hips_turn=(0, 0, -6 * s), spine=(-6, 0, 8
                                                                                             * s), head=(-6, 0, -6 * s),
                            **{'wrist' + ('R' if s > 0 else 'L'): ((-.250 if s > 0 else .250), 1.560, .070)})
                       for s in (1, -1))
        keys = act(1, 3.333, (.20, crouch(ZOV, .05)), *arrive(.46, crouch(ZOV, .05), ZOV_YES, .04, .16),
                   (.86, left), (1.14, right), (1.42, left), (1.70, right), (1.98, ZOV_YES),
                   *arrive(2.36, ZOV_YES, zov_peace(), .05), (2.85, pose(zov_peace(), winkL=1)))
    elif girl == 2:
        moved = pose(
            ZUNA,
            hand('LR', 'soft', wrist=(.020, 1.215, .148), elbow=(1, -.5, -.2), back=(.25, .30, .90),
                 point=(-.92, .40, .10)),
            hand('L', 'soft', wrist=(.050, 1.170, .160), elbow=(1, -.5, -.2), back=(.25, .30, .90),
                 point=(-.92, .40, .10)), hips=(0, 0, 0), spine=(-2, 0, 0), head=(2, 0, 10), smile=2.2, jaw=4,
            brows=1.5, worry=.7, shrug=6)
        keys = act(2, 3.333, *arrive(.36, ZUNA, moved, .05, .2), (.95, pose(moved, lids=1, head=(6, 0, 4))),
                   *arrive(1.30, moved, ZUNA_OPEN,
                           .05), (1.75, pose(ZUNA_OPEN, hips=(-.02, 0, 0), spine=(-5, 0, -6), head=(-5, 0, 10))),
                   (2.15, pose(ZUNA_OPEN, hips=(.02, 0, 0), spine=(-5, 0, 6), head=(-5, 0, -6))), (2.55, ZUNA_OPEN))
    else:
        touch = pose(
            VOVEZ,
            hand('L', 'fine',
                 wrist=(.045, 1.200, .150), elbow=(.9, -.6, -.2), back=(.15, .25, .95), point=(-.90, .42, .15)),
            hand_on_hip('R'), hips=(.028, 0, 0), spine=(-5, 0, 5), head=(-2, 0, -8), smile=2.2, jaw=4, brows=1.4,
            worry=.4)
        curtsy = pose(VOVEZ, LOW_ARMS, hips=(.010, -.085, -.020), hips_turn=(6, 0, 0), spine=(10, 0, 0),
                      head=(14, 0, -4), smile=1.8, lids=1, ankleR=(.085, 0, -.150), heelR=42, kneeR=(-.25, 0, 1),
                      ankleL=(-.020, 0, .030), footL=(0, 14, 0), kneeL=(.25, 0, 1))
        keys = act(3, 3.333, *arrive(.46, VOVEZ, touch, .04, .2),
                   (1.05, pose(touch, head=(-6, 6, 2))), (1.62, curtsy), (1.95, curtsy),
                   *arrive(2.40, curtsy, vovez_greet(), .03, .2), (2.62, vovez_greet(.5)), (2.84, vovez_greet(0)))
    return keys, say('yippee', .15), breathe(.5, 2), blink(girl, 1.2 if girl != 2 else 1.6, 2.95)


@clip(3.333)
def photo_crown2(girl):
    """Aah ... others have won. A sigh, then honest applause."""
    if girl == 1:
        oh = pose(
            ZOV,
            hand('R', 'fist',
                 wrist=(.030, 1.150, .215), elbow=(.8, -.6, -.2), back=(.3, .4, .85), point=(-.85, .35, .2)),
            fist_on_hip('L'), hips=(-.010, -.012, 0), spine=(5, 12, -5), head=(9, 8, 8), smile=.3, brows=.6, worry=1,
            lids=.2)
        base = pose(ZOV, hips=(0, 0, 0), hips_turn=(0, 0, 0), spine=(-2, 0, 0), head=(-3, -6, -5), smile=2, jaw=5,
                    brows=.6)
        keys = act(
            1, 3.333, *arrive(.34, ZOV, oh, .06), (.85, oh), *clap(1, 1.12, 5, base, 1.23),
            *arrive(
                2.62, base,
                pose(
                    ZOV, fist_on_hip('L'),
                    hand('R', 'thumb up', wrist=(.205, 1.215, .235), elbow=(.7, -.8, -.1), back=(.95, 0, .2),
                         point=(-.05, .25, 1)), smile=2), .03, .2))
    elif girl == 2:
        aw = pose(
            ZUNA,
            hand('L', 'soft', wrist=(.035, 1.185, .150), elbow=(.9, -.6, -.2), back=(.15, .25, .95),
                 point=(-.90, .42, .15)),
            hand('R', 'soft', wrist=(.045, 1.160, .168), elbow=(.9, -.6, -.2), back=(.15, .25, .95),
                 point=(-.90, .35, .15)), hips=(-.020, 0, 0), spine=(2, 0, -5), head=(3, 4, 13), smile=1., brows=1,
            worry=1)
        base = pose(ZUNA, hips=(0, 0, 0), spine=(0, 0, 0), head=(0, -4, 6), smile=2.2, jaw=5, brows=.8)
        keys = act(2, 3.333, *arrive(.40, ZUNA, aw, .05), (1.0, pose(aw, head=(3, -2, 9))),
                   *[(t, pose(p, head=(0, -4, 6 - 3 * (i // 3)))) for i, (t, p) in enumerate(clap(2, 1.26, 6, base))])
    else:
        nod = pose(
            VOVEZ,
            hand('L', 'fine',
                 wrist=(.040, 1.190, .150), elbow=(.9, -.6, -.2), back=(.15, .25, .95), point=(-.90, .42, .15)),
            hand_on_hip('R'), hips=(.026, 0, 0), spine=(3, 0, 4), head=(9, 0, -8), smile=1, brows=.9, worry=.8, lids=.2)
        base = pose(VOVEZ, hips=(.018, 0, 0), spine=(-4, -6, 4), head=(-4, -8, -5), smile=1.8, jaw=2, brows=.5)
        keys = act(3, 3.333, *arrive(.48, VOVEZ, nod, .04), (1.0, pose(nod, lids=0, head=(0, 0, -6))),
                   *clap(3, 1.36, 4, base, 1.20, .32))
    return keys, say('aah', .08), breathe(.6, 2), blink(girl, 1.1, 2.9)
