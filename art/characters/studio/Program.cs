// studio shots.json RESOURCES : draws people and clothes as the game does, one picture for each shot in the list.
using System.Text.Json;
using Engine;
using Engine.Desktop;
using PeoplePictures;
using RoomPictures;

var shots = JsonSerializer.Deserialize<Shot[]>(File.ReadAllText(args[0]), JsonSerializerOptions.Web)!;
using var platform = new DesktopPlatform(new DesktopSettings { Title = "People", Width = 64, Height = 64 });
var scratch = Path.Combine(Path.GetTempPath(), "people-pictures");
Host.Start(platform, new HostSettings { ProductName = "People", ResourcesFolder = Path.GetFullPath(args[1]), DataFolder = scratch, CacheFolder = scratch });
foreach (var (job, people) in shots) Painter.Draw(job, stage => Array.ForEach(people ?? [], p => p.Add(stage)));
