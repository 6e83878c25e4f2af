using Game.Jobs;
using Game.Stage;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>Bride and groom move each in their own manner: every clip is there twice.</summary>
internal static class MakeupClips
{
    public const string Yes = "face_nod", No = "face_no";

    /// <summary>More picks are liked than not.</summary>
    private const float DislikeShare = 0.3f;

    private static readonly string[] Joys = [Yes, "face_happylook", "face_expression03"];

    public static QVAnimationData Of(LumoRoleEntity person, string clip) =>
        AnimationConfig.Get((person.RoleHolder.id == nameof(GameRoleID.Boy) ? "player02@" : "player01@") + clip);

    public static void Play(LumoRoleEntity person, string clip) => person.Animation.Play(Of(person, clip));

    /// <summary>What somebody says to a pick that nobody has wished for.</summary>
    public static string Opinion() => Engine.Chance.Share() > DislikeShare ? Joy() : No;

    /// <summary>Not everything is liked in the same way.</summary>
    public static string Joy() => Engine.Chance.One(Joys);

    public static bool IsOpinion(string? clip) => clip is not null && (clip == No || Joys.Contains(clip));
}
