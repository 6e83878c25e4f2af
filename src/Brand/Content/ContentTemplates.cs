/*
 * Registers, under the paths characters ask for, two templates and an animation controller whose
 * only clip is an empty placeholder.
 */
using Engine;

namespace Lumora.Content;

/// <summary>What characters load by name.</summary>
public static class ContentTemplates
{
    private const string Placeholder = "play";

    public static void Register()
    {
        Recipes.Register(LumoRoleShadow.TemplatePath, LumoRoleShadow.MakeTemplate);
        Recipes.Register(LumoSkinnedMeshEffect.TemplatePath, LumoSkinnedMeshEffect.MakeTemplate);
        // Controller and clip must share the placeholder's name, hence the one constant.
        Recipes.Register(QVCharacterAnimation.BasicController, static () =>
            new AnimationController { Placeholder = Placeholder }.Add(new AnimationClip { Name = Placeholder }));
    }
}
