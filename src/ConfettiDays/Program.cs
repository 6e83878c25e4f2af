using System.Globalization;
using ConfettiDays;
using Engine;
using Engine.Desktop;
using Lumora.App;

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
    NoPictureText = ExplainNoPicture,
    // A screen in memory is drawn by the processor, which has better things to do than to soften edges.
    IsSmooth = Environment.GetEnvironmentVariable("CONFETTI_SCREEN") != "virtual",
});
open.Called += platform.ComeToFront;
Host.Start(platform, settings);
Registrations.Run();
if (SceneHost.Names.Any()) SceneHost.Load(0);
platform.Run();
open.StopListening();

// In the player's language, which takes an engine to find out: one without a window.
string ExplainNoPicture()
{
    Host.Start(new HeadlessPlatform { SystemLanguage = CultureInfo.CurrentUICulture.Name }, settings);
    LumoLanguageSetting.LoadLanguage();
    return LumoLocalization.Get("txt_no_picture");
}
