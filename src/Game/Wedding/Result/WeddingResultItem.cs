using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;
using Game.Jobs;
using Lumora.Content;

namespace Game.Wedding;

/// <summary>One wish in the list of a wedding's result: it turns green when it came true and sends a heart to the score.</summary>
public sealed class WeddingResultItem : Component
{
    [Setting] public Image m_Icon = null!;
    [Setting] public SceneObject m_Green = null!;
    [Setting] public SceneObject m_CompleteSign = null!;
    [Setting] public SceneObject m_Heart = null!;
    [Setting] public Text m_TextScore = null!;

    public int Score { get; private set; }

    public bool IsComplete { get; private set; }

    public SceneObject Heart => m_Heart;

    /// <summary>A task that is not complete scores nothing, whatever was done for it.</summary>
    public static WeddingResultItem Create(TaskItem task, string icon, bool complete, SceneObject parent)
    {
        var item = LumoLoad.Instantiate<WeddingResultItem>("wedding_result_item", parent, TransStayOption.Local)!;
        item.IsComplete = complete;
        item.Score = task.TaskCompleteState ? WeddingResultGLD.GetScore(task.TaskType, complete) : 0;
        item.m_Icon.Sprite = Resources.Load<Sprite>(icon);
        item.m_TextScore.Content = "+" + item.Score.ToString(CultureInfo.InvariantCulture);
        item.m_Green.SetActive(false);
        item.m_CompleteSign.SetActive(false);
        return item;
    }

    public IEnumerator Play()
    {
        m_Green.SetActive(true);
        m_CompleteSign.SetActive(true);
        m_CompleteSign.Transform.LocalScale = new Vector3(0.5f);
        Tweens.Scale(m_CompleteSign, Vector3.One, 0.35).With(Ease.OutElastic);
        Tweens.Scale(Object, new Vector3(1.1f), 0.15).PingPong(2);
        yield return new WaitSeconds(0.25);
    }
}
