namespace Game.Jobs;

/// <summary>How far the first guided job has come.</summary>
public enum FtueStep
{
    Non = 0,
    Ftue_Intro = 1,
    Ftue_Office_ToDU = 2,
    Ftue_DU = 3,
    Ftue_Office_ToMU = 4,
    Ftue_MU = 5,
    Ftue_Office_ToCard = 6,
    Ftue_ThankUCard = 7,
    Ftue_Office_ToWedding = 8,
    Ftue_Wedding = 9,
    Ftue_ResultPanel = 10,
    Ftue_LeaderBoard = 11,
}
