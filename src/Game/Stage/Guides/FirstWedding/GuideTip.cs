using System.Numerics;

namespace Game.Stage;

/// <summary>How the hand shows one point.</summary>
/// <param name="Step">The tutorial step that begins with it.</param>
/// <param name="IsMirrored">The hand comes from the left.</param>
/// <param name="Delay">Seconds that the scene needs to settle; touch is blocked meanwhile.</param>
/// <param name="IsForEver">Also after the tutorial.</param>
/// <param name="Hole">Everything but a hole of this size gets dark.</param>
/// <param name="Bubble">What is said about it.</param>
internal sealed record GuideTip(string? Step = null, bool IsMirrored = false, double Delay = 0, bool IsForEver = false, Vector2? Hole = null, GuideBubble? Bubble = null)
{
    public static readonly Dictionary<FtueSubStep, GuideTip> All = new()
    {
        [FtueSubStep.FtueSub_office_calender] = new(FtueDDNAExtensions.Office_missions),
        [FtueSubStep.FtueSub_office_meet] = new(FtueDDNAExtensions.Mission1),
        [FtueSubStep.FtueSub_office_task1] = new(Bubble: new("txt_ftue_talk2", "tipsIcon/ico_girl_du", new(-316, -275))),
        [FtueSubStep.FtueSub_office_Dance] = new(IsMirrored: true, Bubble: new("txt_ftue_talk5", "wedding", new(-316, -275))),
        [FtueSubStep.FtueSub_dressup_item] = new(FtueDDNAExtensions.Mission1_dressup),
        [FtueSubStep.FtueSub_dressup_item_boy] = new(),
        [FtueSubStep.FtueSub_dressup_boy] = new(FtueDDNAExtensions.Mission1_dressup_boy, IsMirrored: true, Delay: 0.2),
        [FtueSubStep.FtueSub_dressup_vbutton] = new(),
        [FtueSubStep.FtueSub_makeup_item] = new(Hole: new(148, 160)),
        [FtueSubStep.FtueSub_makeup_boyLabel] = new(IsMirrored: true, IsForEver: true),
        [FtueSubStep.FtueSub_makeup_girlLabel] = new(IsForEver: true),
        [FtueSubStep.FtueSub_card_item] = new(Hole: new(174, 135)),
        [FtueSubStep.FtueSub_card_vbutton] = new(),
        [FtueSubStep.FtueSub_dance_type] = new(FtueDDNAExtensions.Mission1_vowstep_type),
        [FtueSubStep.FtueSub_dance_dancer] = new(FtueDDNAExtensions.Mission1_vowstep_dancers),
        [FtueSubStep.FtueSub_dance_gobutton] = new(IsMirrored: true),
    };
}
