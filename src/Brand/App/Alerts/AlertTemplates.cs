/*
 * Registers a builder for each of two alerts under its template name. Both builders call MakePaper
 * for the tinted backdrop, the card and its two texts, then MakeButton twice for the buttons. They
 * differ in the component put on the root, and so in how a click is recognised: by the button's
 * key, or by listening to the button itself.
 */
using System.Numerics;
using Engine;
using Lumora.Kit;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>The templates of both alerts: a title, a message, and buttons below.</summary>
internal static class AlertTemplates
{
    private const float Width = 680, Height = 360, ButtonX = 150;

    public static void Register()
    {
        Recipes.Register(LumoPluginManager.ShowAlertViewUITemplate, MakeAlert);
        Recipes.Register(SimpleAlertView.TemplatePath, MakeSimple);
    }

    private static SceneObject MakeAlert()
    {
        var (root, content, title, message) = MakePaper("ShowAlertView");
        var (one, two) = (MakeButton(content, PermissionPopupControl.One, -ButtonX), MakeButton(content, PermissionPopupControl.Two, ButtonX));
        root.Add<GameUIAlertViewContentAdjuster>(a =>
            (a.title, a.message, a.buttonOne, a.buttonTwo, a.buttonOffsetX) = (title, message, one, two, ButtonX));
        // MakeButton returns the label, so its parent is the button. The first button becomes the
        // default, whose click the back key dispatches while touch is enabled.
        return root.Add<PermissionPopupControl>(p =>
            (p.m_PopupKey, p.m_ScaleParent, p.defaultButton) = ("ShowAlertView", content, one.Object.Parent!.Get<LumoUINormalButton>()!)).Object;
    }

    private static SceneObject MakeSimple()
    {
        var (root, content, title, message) = MakePaper("SimpleAlertView");
        // The keys stay empty because SimpleAlertView subscribes to both buttons and reports the
        // pressed one's text.
        var (one, two) = (MakeButton(content, "", -ButtonX), MakeButton(content, "", ButtonX));
        // On the content, not the root, so the backdrop keeps its size while the paper scales.
        content.Add<LumoTweenScale>(static t => t.scaleRange = new(Vector3.Zero, Vector3.One));
        var entity = content.Add<LumoTweenShowOrHide>();
        root.Add<BackButtonListenHelper>();
        return root.Add<SimpleAlertView>(v =>
        {
            (v.entity, v.titleText, v.messageText, v.buttonText, v.otherButtonText) = (entity, title, message, one, two);
        }).Object;
    }

    private static (SceneObject Root, SceneObject Content, Text Title, Text Message) MakePaper(string name)
    {
        var root = new SceneObject(name);
        InterfaceRect.For(root).Fill();
        root.Add<Image>(static i => i.Color = Ui.Plum.WithAlpha(0.35f));
        root.Add<AppModalView>();
        var content = Ui.Group(root, "Content");
        Ui.Card(content, "panel-cream", 0, 0, Width, Height);
        var title = Ui.Label(content, "", 0, 118, Width - 100, 60, 44);
        var message = Ui.Label(content, "", 0, 24, Width - 100, 120, 30);
        message.Wraps = true;
        return (root, content, title, message);
    }

    private static Text MakeButton(SceneObject parent, string key, float x)
    {
        // Centres at -150 and 150 with a width of 270 leave 30 between the buttons.
        var button = Ui.Button<LumoUINormalButton>(parent, key, "button-yes", x, -104, 270, 92).Object;
        var text = Ui.Label(button, "", 0, 3, 230, 56, 32);
        text.Color = Color.White;
        return text;
    }
}
