namespace Engine;

/// <summary>
/// How a movement spreads over its time: "In" begins softly, "Out" ends softly. <see cref="Shake"/> and <see cref="Punch"/> end where
/// they began; all others reach their goal.
/// </summary>
public enum Ease
{
    Linear,
    InQuad, OutQuad, InOutQuad,
    InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart,
    InQuint, OutQuint, InOutQuint,
    InSine, OutSine, InOutSine,
    InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc,

    /// <summary>Falls and bounces off its goal.</summary>
    InBounce, OutBounce, InOutBounce,

    /// <summary>Swings out first, or a little too far.</summary>
    InBack, OutBack, InOutBack,

    /// <summary>Snaps like rubber.</summary>
    InElastic, OutElastic, InOutElastic,

    /// <summary>Swings about its goal and settles.</summary>
    Spring,

    /// <summary>Trembles both ways.</summary>
    Shake,

    /// <summary>A knock towards the goal, and back.</summary>
    Punch,
}
