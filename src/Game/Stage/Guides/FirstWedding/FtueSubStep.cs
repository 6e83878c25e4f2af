/*
 * Names the points that FirstWedding sends through FTUEGuideSignal and that GuideTip.All and
 * GuideSpot.Find are asked for. Non and FtueSub_completejob are orders instead of places:
 * FtueManager hides the guidance on the first and finishes the tutorial on the second.
 */
namespace Game.Stage;

/// <summary>What the guiding hand can point at.</summary>
public enum FtueSubStep
{
    Non = 0,
    FtueSub_office_calender = 1,
    FtueSub_office_meet = 2,
    FtueSub_office_task1 = 3,
    FtueSub_office_task2 = 4,
    FtueSub_office_task3 = 5,
    FtueSub_office_Dance = 6,
    FtueSub_dressup_item = 7,
    FtueSub_dressup_item_boy = 8,
    FtueSub_dressup_boy = 9,
    FtueSub_dressup_vbutton = 10,
    FtueSub_makeup_item = 11,
    FtueSub_makeup_boyLabel = 12,
    FtueSub_makeup_girlLabel = 13,
    FtueSub_card_item = 14,
    FtueSub_card_vbutton = 15,
    FtueSub_dance_type = 16,
    FtueSub_dance_dancer = 17,
    FtueSub_dance_selectstep = 18,
    FtueSub_dance_gobutton = 19,
    FtueSub_completejob = 20,
    FtueSub_office_rank = 21,
    FtueSub_intro1 = 22,
    FtueSub_intro2 = 23,
}
