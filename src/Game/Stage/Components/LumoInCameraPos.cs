using System.Numerics;
using Engine;
using Lumora.Content;

namespace Game.Stage;

/// <summary>A point as a camera sees it, to find it again in the picture of another one.</summary>
/// <param name="pos">In the world, or in the space of the transform.</param>
/// <param name="camera">None for the main one.</param>
/// <param name="trans">None for the world.</param>
public sealed class LumoInCameraPos(Vector3 pos, Camera? camera = null, Transform? trans = null)
{
    public Vector3 Pos => pos;

    public Transform? Trans => trans;

    public Camera InCamera => Living(camera) ?? Camera.Main ?? throw new InvalidOperationException("There is no camera");

    public Vector3 WorldPos => trans?.ToWorld(pos) ?? pos;

    public Vector3 ScreenPos => InCamera.WorldToScreen(WorldPos);

    public Vector3 GetPosByCamera(Camera other) => LumoRay.ConvertCameraPos(WorldPos, InCamera, other);
}
