using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;
using Game.Jobs;
using Lumora.App;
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

    /// <summary>The wish.</summary>
    public TaskTargetItem TaskInfo { get; private set; } = null!;

    public SceneObject Heart => m_Heart;

    /// <summary>Its picture.</summary>
    public Image Icon => m_Icon;

    /// <param name="type">Of the wish's task.</param>
    public static WeddingResultItem Create(TaskTargetItem target, TaskType type, SceneObject parent)
    {
        var item = LumoLoad.Instantiate<WeddingResultItem>("wedding_result_item", parent, TransStayOption.Local)!;
        item.Init(target, type);
        return item;
    }

    public void Init(TaskTargetItem target, TaskType type)
    {
        TaskInfo = target;
        ShowIcon(target);
        m_Icon.Transform.LocalScale = new Vector3(ScaleOf(type));
        m_Green.SetActive(false);
        m_CompleteSign.SetActive(false);
    }

    /// <summary>Clothes, faces, cakes and cards have much air around them.</summary>
    private static float ScaleOf(TaskType type) => type is >= TaskType.BeautyArtist and <= TaskType.GroomSaloon or TaskType.Cake or TaskType.ThanksCard ? 1.15f : 1;

    /// <summary>A thing's own picture lies on its white rim, so that it stands out from the card.</summary>
    private void ShowIcon(TaskTargetItem target)
    {
        var picture = m_Icon;
        if (target.ExtraSprite)
        {
            m_Icon.Sprite = Resources.Load<Sprite>(target.IconName + "_a");
            picture = Parts.Fill(m_Icon.Object, "mainImage").Add<Image>(static i => (i.KeepsShape, i.CatchesTouches) = (true, false));
        }
        picture.Sprite = Resources.Load<Sprite>(target.IconName);
        if (target.IconMaterial.Length > 0) picture.Material = Resources.Load<Material>(target.IconMaterial);
    }

    /// <summary>Another picture instead of the wish's own.</summary>
    public void SetIcon(string path)
    {
        if (m_Icon.Object.FindBelow("mainImage") is { } own) SceneObject.Destroy(own);
        m_Icon.Sprite = Resources.Load<Sprite>(path);
    }

    /// <summary>What earned nothing doesn't say so.</summary>
    public void SetScore(int score)
    {
        Score = score;
        m_Heart.SetActive(score > 0);
        m_TextScore.Object.SetActive(score > 0);
        m_TextScore.Content = "+" + score.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Letters are drawn for their own size: in a list that is shown larger or smaller by this they would blur.</summary>
    public void Sharpen(float scale)
    {
        m_TextScore.Size *= scale;
        m_TextScore.Rect.Size *= scale;
        m_TextScore.Transform.LocalScale = new Vector3(1 / scale);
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
