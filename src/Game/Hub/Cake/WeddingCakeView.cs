using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.Content;

namespace Game.Hub;

/// <summary>The cake on its turning stand, drawn into a picture for the designer. It stands far below the room that shows it.</summary>
public sealed class WeddingCakeView : Component
{
    [Setting] public Camera Camere = null!;
    [Setting] public CakeRotateControl RotateControl = null!;
    [Setting] public CakeStageControl stand = null!;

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
        RotateControl.ShowFront();
    }

    /// <summary>Shows what the design now says of a part.</summary>
    public void UpdatePart(CakeCategory category)
    {
        Cake!.UpdatePart(category);
        if (category is CakeCategory.Top or CakeCategory.Ribbon) RotateControl.ShowFront();
    }

    public override void OnDestroyed() => Picture.Release();
}
