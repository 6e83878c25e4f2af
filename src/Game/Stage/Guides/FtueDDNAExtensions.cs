/*
 * Records the progress of the tutorial steps in GameRecordStateModel, with the step's name as the
 * key. Both public methods go through Advance, which moves a step on only from the state just
 * before, so a step runs from 0 to Started to Completed and repeated calls have no effect.
 */
using Engine;
using Game.Jobs;
using Lumora.App;

namespace Game.Stage;

/// <summary>Notes in the play record which steps of the first wedding were begun and finished, each once.</summary>
public static class FtueDDNAExtensions
{
    /// <summary>
    /// The text is the key in the play record: with another one, a step already noted would count
    /// as not begun.
    /// </summary>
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
    /// Stored values; 0, the state that a start expects, is a step not yet begun.
    /// </summary>
    private const int Started = 1, Completed = 2;

    /// <summary>In their order; a step's number is its place, from 1.</summary>
    private static readonly string[] Steps =
    [
        Office_missions, Mission1, Mission1_task1, Mission1_dressup, Mission1_dressup_boy, Mission1_wedding_enter, Mission1_vowstep_type,
        Mission1_vowstep_dancers, Mission1_wedding_move_selection, Mission1_wedding_photo, Mission1_complete, Day1_complete,
    ];

    public static void TutorialStepStart(string step) => Advance(step, 0, Started, "started_FTUEtutorial------");

    /// <summary>Counts only for a step that was started.</summary>
    public static void TutorialStepComplete(string step) => Advance(step, Started, Completed, "completed_FTUEtutorial--------");

    /// <summary>
    /// Completing Mission1 while its record is 0 changes nothing; after a start it is 1, becomes 2,
    /// and the log line begins with 2, its place in Steps.
    /// </summary>
    private static void Advance(string step, int from, int to, string note)
    {
        // Checked first, so an unknown name neither reaches the record nor gets the number 0 in
        // the log.
        if (!Steps.Contains(step)) return;
        var record = LumoRoot.GetInstance<GameRecordStateModel>();
        if (record.GetInt(step) != from) return;
        record.SetData(step, to);
        Log.Debug($"{Array.IndexOf(Steps, step) + 1}-----------{note}{step}");
    }
}
