/*
 * Makes one text line from a template: Create loads it below the given parent and fills it through
 * InitInfo, and whoever stacks the lines reads Height afterwards.
 */
using Engine;
using Lumora.Content;
using Zelvora.Kernel;

namespace Lumora.App;

/// <summary>A line of <see cref="QVDebug"/>, as high as its text needs.</summary>
public sealed class DebugInfoItem : Component
{
    private const string TemplatePath = "DebugInfoItem";
    private const float Border = 10;

    [Setting] public Image m_ImageBg = null!;
    [Setting] public Text m_TextInfo = null!;

    public float Height { get; private set; }

    public static DebugInfoItem? Create(string info, SceneObject parent)
    {
        var item = LumoLoad.Instantiate<DebugInfoItem>(TemplatePath, parent, TransStayOption.Local);
        item?.InitInfo(info);
        return item;
    }

    public void InitInfo(string info)
    {
        m_TextInfo.Content = info;
        // Measured only after the text is set, because the height depends on it: 30 gives a Height
        // of 40.
        var height = m_TextInfo.PreferredHeight;
        InterfaceRect.For(m_TextInfo.Object).SetHeight(height);
        Height = height + Border;
        InterfaceRect.For(m_ImageBg.Object).SetHeight(Height);
    }
}
