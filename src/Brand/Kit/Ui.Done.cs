using Engine;
using Lumora.App;

namespace Lumora.Kit;

public static partial class Ui
{
    /// <summary>The green button with a tick that says "done" and leads on: one form and place for the tick in every room. Its face brings its sound, see <see cref="ButtonSounds"/>.</summary>
    public static GameUIScaleButton Done(SceneObject parent, string key, float x, float y, float size = 124) =>
        Round<GameUIScaleButton>(parent, key, "round-mint", "ok", x, y, size);
}
