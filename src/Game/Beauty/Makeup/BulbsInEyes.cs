using Engine;
using Lumora.Content;

namespace Game.Beauty;

/// <summary>The ring of bulbs shines in somebody's eyes, for as long as they sit before it.</summary>
internal sealed class BulbsInEyes : Component
{
    private const string Property = "_Bulbs";
    private const float Brightness = 0.55f;

    public override void OnCreated() => Shine(Brightness);

    public override void OnDestroyed() => Shine(0);

    private void Shine(float brightness) => Get<LumoRoleEntity>()!.Body.GetRenderer(LumoRoleRendererID.EyeBall)?.Material?.SetFloat(Property, brightness);
}
