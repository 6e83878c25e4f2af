using System.IO.Compression;
using Engine;
using Lumora.Content;

// Packs each folder of content/bundles into one file and lists what is inside in the resource catalogue. The build runs it.
// The game asks for "props/cup" where the file is content/bundles/office/props/cup.glb. What a bundle needs, and which scenes need
// it, may stand beside the folder, in office.json: { "Dependencies": ["kitchen"], "SceneDatas": [{ "SceneName": "Office" }] }
if (args.Length != 2)
{
    Console.Error.WriteLine("MakeBundles SOURCES TARGET");
    return 2;
}
var (sources, target) = (args[0], args[1]);
var types = new Dictionary<string, Type>
{
    [".glb"] = typeof(SceneObject), [".png"] = typeof(Texture), [".jpg"] = typeof(Texture), [".ogg"] = typeof(AudioClip), [".json"] = typeof(TextResource),
};
var location = new LocationData { Id = "streaming", Location = LocationType.Streaming };
if (Directory.Exists(target)) Directory.Delete(target, recursive: true);
var (packed, config) = (Directory.CreateDirectory(Path.Combine(target, "assetbundle")), Directory.CreateDirectory(Path.Combine(target, "config")));
foreach (var folder in Directory.GetDirectories(sources).Order(StringComparer.Ordinal))
{
    var bundle = new AssetBundleData { Id = Path.GetFileName(folder) };
    if (File.Exists(folder + ".json"))
    {
        var needs = JsonMapper.FromJson<AssetBundleData>(File.ReadAllText(folder + ".json"))!;
        (bundle.Dependencies, bundle.SceneDatas) = (needs.Dependencies, needs.SceneDatas);
    }
    if (Directory.GetFiles(folder, "*", SearchOption.AllDirectories).GroupBy(Path.GetFileName).FirstOrDefault(static g => g.Count() > 1) is { } twins)
    {
        Console.Error.WriteLine($"error: a bundle can't hold two files of one name: {string.Join(", ", twins)}");
        return 1;
    }
    using var archive = ZipFile.Open(Path.Combine(packed.FullName, bundle.Id), ZipArchiveMode.Create);
    foreach (var file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
    {
        if (!types.TryGetValue(Path.GetExtension(file), out var type))
        {
            Console.Error.WriteLine($"error: {file} is of a kind that bundles can't hold");
            return 1;
        }
        archive.CreateEntryFromFile(file, Path.GetFileName(file));
        var path = Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/');
        bundle.ResourceDatas.Add(new ResourceData { Path = path, Type = type.FullName! });
    }
    location.AssetBundleDatas.Add(bundle);
}
File.WriteAllText(Path.Combine(config.FullName, "resource_config.json"), JsonMapper.ToJson(new ConfigData { LocationDatas = [location] }, indented: true));
return 0;
