/*
 * Builds the card of one job: CreateItem instantiates the template below the given parent, fills
 * it through Show and ties its button to the caller's callback. Texts and icons are set just once,
 * so a changed job needs a new card.
 */
using System.Globalization;
using Engine;
using Game.Shell;
using Lumora.App;
using Lumora.Content;

namespace Game.Hub;

/// <summary>One couple's card: their names, what they wish for and the hearts to win.</summary>
public sealed class TaskSystemItemControl : Component
{
    private const int MostIcons = 3;

    [Setting] public Image envelope = null!;
    [Setting] public Text customerName = null!;
    [Setting] public Text heartCount = null!;
    [Setting] public LumoUINormalButton meetButton = null!;
    [Setting] public SceneObject iconGrid = null!;

    public static void CreateItem(SceneObject parent, TaskSystem job, Action<TaskSystem> chosen)
    {
        var item = LumoLoad.Instantiate<TaskSystemItemControl>("TaskSystemItem", parent, TransStayOption.Local)!;
        item.Show(job);
        item.meetButton.OnClickEvent += _ => chosen(job);
    }

    private void Show(TaskSystem job)
    {
        customerName.Content = job.CoupleName();
        heartCount.Content = "+" + job.AddHeardNum.ToString(CultureInfo.InvariantCulture);
        envelope.Sprite = Resources.Load<Sprite>($"envelope_{job.EnvelopeIndex.Padded(2)}");
        var tasks = job.TaskItemsList;
        // The grid gets at most three entries: 3 tasks give 3 icons, but 5 give 2 icons and a tip
        // for the other 3.
        var shown = tasks.Count > MostIcons ? MostIcons - 1 : tasks.Count;
        for (var i = 0; i < shown; i++) WantitemTip.Create(iconGrid, tasks[i]);
        if (shown < tasks.Count) WantItemNumTip.Create(iconGrid, tasks.Count - shown);
    }
}
