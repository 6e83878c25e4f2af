using ConfettiDays;
using Engine.Desktop;

var settings = GameFolders.Settings;
using var open = OpenGame.EnterOrCall(settings.DataFolder);
if (open is null)
{
    Console.Error.WriteLine("Confetti Days is already open.");
    return;
}
using var platform = new DesktopPlatform(new DesktopSettings
{
    Title = settings.ProductName,
    Icon = Path.Combine(settings.ResourcesFolder, "UI/kit/icon.png"),
    FitsScreen = true,
    NoPictureText = () => NoPicture.Explain(settings),
}, meanwhile: self => HeadStart.StartEngine(self, settings));
open.Called += platform.ComeToFront;
platform.Run();
open.StopListening();
