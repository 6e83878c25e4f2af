/*
 * Keeps one number for a step in GameRecordStateModel, under the step's own name, and moves it
 * from 0 to Started to Completed. A start writes only over 0 and a completion only over Started,
 * so calls repeated at later weddings change nothing. FirstWedding calls both methods; FtueManager
 * starts the step that a tip names.
 */
using Engine;
using Game.Jobs;
using Lumora.App;

namespace Game.Stage;

/// <summary>Notes in the play record which steps of the first wedding were begun and finished, each once.</summary>
public static class FtueDDNAExtensions
{
    public const string Office_missions = "Office_missions";
    public const string Mission1 = "Mission1";
    public const string Mission1_task1 = "Mission1_task1";
    public const string Mission1_dressup = "Mission1_dressup";
    public const string Mission1_dressup_boy = "Mission1_dressup_boy";
    public const string Mission1_wedding_enter = "Mission1_wedding_enter";
    public const string Mission1_vowstep_type = "Mission1_vowstep_type";
    public const string Mission1_vowstep_dancers = "Mission1_vowstep_dancers";
    public const string Mission1_wedding_move_selection = "Mission1_wedding_move_selection";
    public const string Mission1_wedding_photo = "Mission1_wedding_photo";
    public const string Mission1_complete = "Mission1_complete";
    public const string Day1_complete = "Day1_complete";

    /// <summary>
    /// These go into the play record, where 0 stands for not begun; with other numbers, records
    /// already kept would be misread.
    /// </summary>
    private const int Started = 1, Completed = 2;

    private static readonly Dictionary<string, TutorialInfo> Steps = new()
    {
        [Office_missions] = new(1),
        [Mission1] = new(2),
        [Mission1_task1] = new(3),
        [Mission1_dressup] = new(4),
        [Mission1_dressup_boy] = new(5, false),
        [Mission1_wedding_enter] = new(6),
        [Mission1_vowstep_type] = new(7),
        [Mission1_vowstep_dancers] = new(8),
        [Mission1_wedding_move_selection] = new(9),
        [Mission1_wedding_photo] = new(10),
        [Mission1_complete] = new(11),
        [Day1_complete] = new(12),
    };

    private static GameRecordStateModel Record => LumoRoot.GetInstance<GameRecordStateModel>();

    public static void TutorialStepStart(string step)
    {
        // A start after completion ends here too, so Completed can't fall back to Started.
        if (Record.GetInt(step) != 0) return;
        Record.SetData(step, Started);
        Note(step, "started_FTUEtutorial------");
    }

    /// <summary>Counts only for a step that was started, and that the tutorial has.</summary>
    public static void TutorialStepComplete(string step)
    {
        if (Record.GetInt(step) != Started) return;
        // A step missing from the table stays at Started, and Note logs the line for an unknown
        // key.
        if (Steps.ContainsKey(step)) Record.SetData(step, Completed);
        Note(step, "completed_FTUEtutorial--------");
    }

    /// <summary>
    /// A started Mission1 has index 2 and gives "2-----------started_FTUEtutorial------Mission1".
    /// </summary>
    private static void Note(string step, string what) =>
        Log.Debug(Steps.TryGetValue(step, out var info) ? $"{info.Index}-----------{what}{step}" : "---------no this key DDNA");
}
