// view jobs.json RESOURCES : draws pictures of models with the game's own engine, one for each job in the list.
using System.Text.Json;
using Engine;
using Engine.Desktop;
using RoomPictures;

var jobs = JsonSerializer.Deserialize<Job[]>(File.ReadAllText(args[0]), JsonSerializerOptions.Web)!;
using var platform = new DesktopPlatform(new DesktopSettings { Title = "Rooms", Width = 64, Height = 64 });
var scratch = Path.Combine(Path.GetTempPath(), "room-pictures");
Host.Start(platform, new HostSettings { ProductName = "Rooms", ResourcesFolder = Path.GetFullPath(args[1]), DataFolder = scratch, CacheFolder = scratch });
foreach (var job in jobs) Painter.Draw(job);
