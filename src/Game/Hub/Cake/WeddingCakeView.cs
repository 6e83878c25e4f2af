using System.Numerics;
using Engine;
using Game.Jobs;
using Game.Stage;

namespace Game.Hub;

/// <summary>The cake on its turning stand, drawn into a picture for the designer. It stands far below the room that shows it.</summary>
public sealed class WeddingCakeView : Component
{
    private const float DegreesPerSecond = 12;
    private const float DegreesPerUnit = 0.3f;

    [Setting] public Camera camera = null!;
    [Setting] public SceneObject rotateRoot = null!;
    [Setting] public CakeStageControl stand = null!;

    private float _speed = DegreesPerSecond;
    private bool _isDragged;

    public bool IsPaused { get; set; }

    public WeddingCakeControl? Cake { get; private set; }

    public Texture Picture { get; private set; } = null!;

    public override void OnCreated()
    {
        Transform.Position = new Vector3(0, -500, 0);
        Picture = new Texture(606, 954) { IsTarget = true, IsSmooth = true };
        camera.Target = Picture;
    }

    public void LoadCake(CakeData design)
    {
        if (Cake is not null) SceneObject.Destroy(Cake.Object);
        Cake = WeddingCakeControl.Create(design, rotateRoot);
        stand.SetStage(CakeConfigData.GetShapeArray(design.GetIndex(CakeCategory.Shape))[0]);
    }

    /// <summary>A finger turns the cake; it goes on in that direction.</summary>
    public void Drag(float units)
    {
        _isDragged = true;
        Turn(units * DegreesPerUnit);
        if (units != 0) _speed = units > 0 ? DegreesPerSecond : -DegreesPerSecond;
    }

    public void EndDrag() => _isDragged = false;

    public override void OnFrame()
    {
        if (!_isDragged && !IsPaused) Turn(_speed * Time.Delta);
    }

    private void Turn(float degrees) =>
        rotateRoot.Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees * Angles.ToRadians);

    public override void OnDestroyed() => Picture.Release();
}
