using System.Numerics;
using Engine;
using Lumora.Content;
using Zelvora.Kernel;

namespace Lumora.App;

/// <summary>
/// Lines over the running game, for those who test it: a panel at the left that slides away. Without <see cref="LumoDebugSettingsData.IsDebugStoreMode"/>
/// there is none, and its lines go nowhere.
/// </summary>
public sealed class QVDebug : Component
{
    private const string TemplatePath = "GameDebugLayer";
    private const float Border = 10, Gap = 5, HiddenX = -300;
    private const double SlideSeconds = 0.3;

    private static QVDebug? _instance;
    private static bool m_LogEnable, m_IsInited;

    private float m_RootHeight = Border;
    private bool m_Inshow = true;

    /// <summary>Holds the lines, the oldest at its top.</summary>
    [Setting] public SceneObject m_ItemRoot = null!;

    [Setting] public SceneObject m_MoveRoot = null!;
    [Setting] public LumoUINormalButton m_ButtonClose = null!;
    [Setting] public LumoUINormalButton m_ButtonClear = null!;
    [Setting] public LumoUINormalButton m_ButtonShow = null!;
    [Setting] public ScrollView m_ScrollRect = null!;

    static QVDebug() => Host.OnReset(static () => (_instance, m_LogEnable, m_IsInited) = (null, false, false));

    public static void Log(string info)
    {
        if (!m_IsInited) _instance = Create();
        if (m_LogEnable) Living(_instance)?.AddInfo(info);
    }

    /// <summary>Once in a run: a panel that was cleared away stays away.</summary>
    public static QVDebug? Create()
    {
        m_IsInited = true;
        m_LogEnable = LumoDebugSettingsData.Instance.IsDebugStoreMode;
        if (!m_LogEnable) return null;
        var panel = LumoLoad.Instantiate<QVDebug>(TemplatePath);
        panel?.Object.KeepAcrossScenes();
        return panel;
    }

    public static void Clear()
    {
        SceneObject.Destroy(Living(_instance)?.Object);
        _instance = null;
    }

    public override void OnFirstFrame()
    {
        m_ButtonClose.OnClickEvent += _ => ButtonClose();
        m_ButtonClear.OnClickEvent += _ => ButtonClear();
        m_ButtonShow.OnClickEvent += _ => ButtonShow();
        m_ButtonShow.Object.SetActive(!m_Inshow);
    }

    /// <summary>The newest line comes into view.</summary>
    public void AddInfo(string info)
    {
        if (DebugInfoItem.Create(info, m_ItemRoot) is not { } item) return;
        var place = InterfaceRect.For(item.Object);
        place.AnchoredPosition = place.AnchoredPosition with { Y = -m_RootHeight };
        SetRootHeight(m_RootHeight + item.Height + Gap);
    }

    private void ButtonClear()
    {
        for (var i = m_ItemRoot.ChildCount - 1; i >= 0; i--) SceneObject.Destroy(m_ItemRoot.Child(i));
        SetRootHeight(Border);
    }

    private void ButtonClose() => Slide(false, HiddenX);

    private void ButtonShow() => Slide(true, 0);

    private void Slide(bool isShown, float x)
    {
        if (m_Inshow == isShown) return;
        m_Inshow = isShown;
        m_ButtonShow.Object.SetActive(!isShown);
        Tweens.Cancel(m_MoveRoot);
        Tweens.MoveAnchored(m_MoveRoot, new Vector2(x, 0), SlideSeconds).IgnoringTimeScale();
    }

    /// <summary>The scroll view would pull the lines back while they move.</summary>
    private void SetRootHeight(float height)
    {
        m_RootHeight = height;
        m_ScrollRect.Enabled = false;
        var root = InterfaceRect.For(m_ItemRoot);
        root.SetHeight(height);
        root.AnchoredPosition = new Vector2(0, Math.Max(0, height - root.ParentSize.Y));
        m_ScrollRect.Enabled = true;
    }
}
