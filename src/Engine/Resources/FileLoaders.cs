namespace Engine;

/// <summary>Tells the resources how models, clips, pictures and sounds are read.</summary>
internal static class FileLoaders
{
    public static void Add()
    {
        Resources.AddLoader<Texture>(PictureFile.Endings, static (file, _) => PictureFile.Open(file), isHeavy: true);
        Resources.AddLoader<SceneObject>([".glb"], ModelFile.Read, isHeavy: true);
        Resources.AddLoader<ClipFile>([".glb"], ClipFile.Read, isHeavy: true);
        Resources.AddLoader<AnimationClip>([".glb"], ClipFile.ReadOne, loadAll: static path => Resources.TryLoad<ClipFile>(path)?.Clips ?? [], isHeavy: true);
        Resources.AddLoader<AudioClip>(AudioClip.Endings, AudioClip.Read);
        Resources.AddLoader<AnimationController>([".txt"], ControllerFile.Read);
    }
}
