using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.Content;

namespace Game.Hub;

/// <summary>The cake on its turning stand, drawn into a picture for the designer. It stands far below the room that shows it.</summary>
public sealed class WeddingCakeView : Component
{
    /// <summary>In degrees, to both sides.</summary>
    private const float TopperSwing = 25;

    [Setting] public Camera Camere = null!;
    [Setting] public CakeRotateControl RotateControl = null!;
    [Setting] public CakeStageControl stand = null!;

    /// <summary>How far the cake had turned when it got its topper.</summary>
    private float _topperFront;

    public WeddingCakeControl? Cake { get; private set; }

    public Texture Picture { get; private set; } = null!;

    public static WeddingCakeView Create() => LumoLoad.Instantiate<WeddingCakeView>("cakemake_3D")!;

    public override void OnCreated()
    {
        Transform.Position = new Vector3(0, -500, 0);
        Picture = new Texture(606, 954) { IsTarget = true, IsSmooth = true };
        Camere.Target = Picture;
    }

    public void LoadCake(CakeData design)
    {
        if (Cake is not null) SceneObject.Destroy(Cake.Object);
        Cake = WeddingCakeControl.Create(design, RotateControl.RotateRoot);
        stand.SetStage(CakeConfigData.GetShapeArray(design.GetIndex(CakeCategory.Shape))[0]);
    }

    /// <summary>Shows what the design now says of a part. A new topper looks at the player first.</summary>
    public void UpdatePart(CakeCategory category)
    {
        Cake!.UpdatePart(category);
        if (category == CakeCategory.Top) _topperFront = Turned;
        if (category == CakeCategory.Ribbon) RotateControl.ShowFront();
    }

    private float Turned => RotateControl.RotateRoot.Transform.LocalEuler.Y;

    /// <summary>While the cake goes round, its topper only looks from side to side: from behind, or edge-on, nobody would know it.</summary>
    public override void OnFrame() => Cake?.TurnTopper(TopperSwing * MathF.Sin(float.DegreesToRadians(Turned - _topperFront)) - Turned);

    public override void OnDestroyed() => Picture.Release();
}
