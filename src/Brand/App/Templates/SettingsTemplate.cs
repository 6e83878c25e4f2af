/*
 * Builds the settings modal: three switches side by side, a close button and two small buttons at
 * the bottom of the panel. AddSwitch makes each switch from two complete looks, On and Off, which
 * AddState builds, and hands both to the toggle view given as type parameter. SettingsView on the
 * root gets only the object of the close button, as the other buttons carry views of their own.
 */
using System.Numerics;
using Engine;
using Lumora.Kit;
using Zelvora.Contexts;

namespace Lumora.App;

/// <summary>The template of the settings: big switches with pictures.</summary>
internal static class SettingsTemplate
{
    /// <summary>
    /// Switches stand 240 apart, so a width of 210 leaves gaps of 30.
    /// </summary>
    private static readonly Vector2 SwitchSize = new(210, 280);

    public static SceneObject Make()
    {
        var root = ModalParts.MakeRoot("SettingsModal", new Vector2(820, 470));
        var panel = root.Child(0);
        AddSwitch<MusicToggleButtonView>(panel, "music", "MUSIC", -240);
        AddSwitch<SoundToggleButtonView>(panel, "sound", "SOUND", 0);
        AddSwitch<VibrationToggleButtonView>(panel, "shake", "VIBRATE", 240);
        var close = ModalParts.AddClose(panel).Object;
        AddForParents<LumoPrivacyPolicyButton>(panel, "shield", -34);
        AddForParents<LumoTermsOfUseButton>(panel, "stamp", 34);
        root.Add<SettingsView>(view => view.closeBtn = close);
        return root;
    }

    /// <summary>Small, at the bottom: nobody else needs them.</summary>
    private static void AddForParents<T>(SceneObject panel, string sign, float x) where T : LumoUINormalButton, new() =>
        Ui.Round<T>(panel, sign, "round-cream", sign, x, 50, 56).Object.Pin(0.5f, 0);

    private static void AddSwitch<T>(SceneObject panel, string sign, string caption, float x) where T : ToggleButtonView, new()
    {
        var o = Parts.Place(panel, sign, new Vector2(x, 26), SwitchSize);
        // The pictures of both states let touches through, so a colourless image covers the whole
        // switch.
        o.Add<Image>(static i => i.Color = Color.Clear);
        o.Add<Button>();
        // Each switch has a sound of its own.
        ModalParts.AddPressFeedback(o, LumoAudioID.None);
        o.Add<T>(view =>
        {
            // The sign "music" gives the sprites "music-on" and "music-off", so both must exist
            // for each sign.
            view._OnIcon = AddState(o, "On", "round-mint", $"{sign}-on", "toggle-on", 21, caption + " ON");
            view._OffIcon = AddState(o, "Off", "round-mint-disabled", $"{sign}-off", "toggle-off", -21, caption + " OFF");
            // Both states fill the same area, so just one may be active; a new switch shows On.
            view._OffIcon.SetActive(false);
        });
    }

    private static SceneObject AddState(SceneObject parent, string name, string face, string sign, string track, float knob, string caption)
    {
        var state = Parts.Fill(parent, name);
        Parts.Picture(state, "Face", face, new Vector2(0, 58), new Vector2(150));
        Parts.Picture(state, "Sign", sign, new Vector2(0, 62), new Vector2(100));
        Parts.Picture(state, "Track", track, new Vector2(0, -66), new Vector2(96, 48));
        Parts.Picture(state, "Knob", "knob", new Vector2(knob, -64), new Vector2(42));
        // The caption is a key for the string table, such as "MUSIC ON"; LumoLocalizeView writes
        // the text for it.
        Parts.Text(state, "Caption", new Vector2(0, -128), new Vector2(230, 34), 24).Object.Add<LumoLocalizeView>(v => v.key = caption);
        return state;
    }
}
