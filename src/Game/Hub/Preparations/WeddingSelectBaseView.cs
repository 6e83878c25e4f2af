/*
 * Keeps one option marked and writes the player's choice into the wedding data as soon as it is
 * touched. The first frame restores the stored choice, Choose handles later touches, and both go
 * through Mark. OK completes the task and makes sure there is a showpiece, which SlidingView then
 * presents; leaving by the way back keeps the choice but completes nothing.
 */
using Engine;
using Game.Jobs;
using Lumora.App;
using Lumora.Kit;

namespace Game.Hub;

/// <summary>Chooses venue, music or card: a choice is stored at once, OK completes the task.</summary>
/// <typeparam name="T">The button of one option.</typeparam>
public abstract class WeddingSelectBaseView<T> : SlidingView where T : WeddingSelectItemButton
{
    [Setting] public List<T> items = [];

    protected T? m_SelectItem { get; private set; }

    public override void OnFirstFrame()
    {
        // Must come first: it hides the green button and shows the couple all offers, both of
        // which Mark may change for a stored choice.
        base.OnFirstFrame();
        foreach (var item in items)
        {
            item.SetChosen(false);
            item.OnClickAction = _ => Choose(item);
        }
        if (items.Find(i => i.ItemTag.index == StoredIndex) is { } stored) Mark(stored);
    }

    /// <summary>
    /// An open wish comes first, then the example while nothing is marked, then the green button.
    /// </summary>
    public override SceneObject? NextStep => (items.Find(IsWished) ?? (m_SelectItem is null ? Example : null) ?? (Component)m_ButtonOK).Object;

    /// <summary>What a hand shows where nothing is wished for.</summary>
    protected virtual T Example => items[0];

    /// <summary>
    /// Without a task item the comparison with true turns null into false.
    /// </summary>
    private bool IsWished(T item) =>
        Job.GetTaskItem(type)?.TaskTargetItems.Exists(w => !w.Complete && w.TargetItem == WeddingTaskConfigData.GetTaskID(type, item.ItemTag.index)) == true;

    private int StoredIndex
    {
        get => type switch
        {
            TaskType.Venue => Job.WeddingData.index_Venue,
            TaskType.DJs => Job.WeddingData.index_DJ,
            _ => Job.WeddingData.index_Card,
        };
        set
        {
            if (type == TaskType.Venue) Job.WeddingData.index_Venue = value;
            else if (type == TaskType.DJs) Job.WeddingData.index_DJ = value;
            else Job.WeddingData.index_Card = value;
        }
    }

    protected override void OnShow() => m_TaskTip.ShowTip(Job.GetTaskItem(type));

    private void Choose(T item)
    {
        if (item == m_SelectItem || IsHiding) return;
        Mark(item);
        // Stored before saving, so that the save holds the new choice, and before the signal tells
        // others of it.
        StoredIndex = item.ItemTag.index;
        TaskModule.SaveCurTask();
        UseSignal.Dispatch(type, WeddingTaskConfigData.GetTaskID(type, item.ItemTag.index));
        OnChosen();
    }

    protected virtual void Mark(T item)
    {
        m_SelectItem?.SetChosen(false);
        m_SelectItem = item;
        item.SetChosen(true);
        m_ButtonOK.PopIn();
        if (showpiece is null) GetInParents<OfficePeople>()?.Gaze.Offers = [item.Object];
    }

    /// <summary>The player has chosen something else.</summary>
    protected virtual void OnChosen() { }

    protected override void OnHide(bool isOk)
    {
        if (!isOk || m_SelectItem is null) return;
        TaskManager.CompleteTask(type);
        // Hide looks at the showpiece right after this call, so setting it here is what lets a
        // venue or band be presented. A card already has one.
        showpiece ??= TakeOut(m_SelectItem);
    }

    private static SceneObject TakeOut(T item)
    {
        var (place, size) = (item.Object.Rect!.AnchoredPosition, item.Object.Rect.Size * item.Transform.LocalScale.X);
        // Stand moves the pivot to the foot, so half the visible height is taken off: a picture
        // 212 high at y 2 has its foot at -104.
        var shown = Ui.Place(item.Object.Parent!, "Chosen", place.X, place.Y - size.Y / 2, size.X, size.Y);
        PreparationPanel.Stand(shown);
        item.Transform.SetParent(shown.Transform, ReparentMode.KeepWorldPose);
        item.ShowAlone();
        return shown;
    }

    protected override void OnPresented() => Squash.Play(showpiece!);
}
