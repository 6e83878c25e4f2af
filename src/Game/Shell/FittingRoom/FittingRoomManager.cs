using System.Collections;
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.App;
using Lumora.Content;
using Lumora.Kit;
using Zelvora.Contexts;

namespace Game.Shell;

/// <summary>Changes clothes, faces and hair of a bride and a groom; what they wear is there again the next time.</summary>
public sealed class FittingRoomManager : GameView
{
    private static readonly Color[] HairColors = [Color.White, Color.Hex("#FFC24A"), Color.Hex("#F0789F"), Color.Hex("#6FA3DC"), Color.Hex("#C8632B")];

    /// <summary>Parts of a person that nobody changes by hand.</summary>
    private static readonly string[] Fixed = ["player", "head", "body"];

    [Setting] public SceneObject dressing = null!;
    [Setting] public SceneObject girlWardrobe = null!;
    [Setting] public SceneObject boyWardrobe = null!;
    [Setting] public SceneObject girlPlace = null!;
    [Setting] public SceneObject boyPlace = null!;

    [Inject] public LumoAssetControl AssetControl { get; set; } = null!;
    [Inject] public LumoRoleControl RoleControl { get; set; } = null!;
    [Inject] public Wardrobe Wardrobe { get; set; } = null!;
    [Inject] public LumoUIButtonClickSignal ButtonClickSignal { get; set; } = null!;

    private readonly Dictionary<LumoRoleEntity, GameRoleID> _people = [];
    private int _hairColor;

    protected override void AddListeners() => Listen(ButtonClickSignal, OnButton);

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        StartRoutine(Open());
    }

    /// <summary>The configuration comes with the game's modules, a moment after this room.</summary>
    private IEnumerator Open()
    {
        yield return new WaitUntil(() => LumoRoot.Context is not null && Alive(LumoMainController.Instance));
        LumoRoot.Context!.InjectionBinder.Inject(this);
        Invite(GameRoleID.Girl, girlPlace, girlWardrobe, "player01");
        Invite(GameRoleID.Boy, boyPlace, boyWardrobe, "player02");
    }

    private void Invite(GameRoleID id, SceneObject place, SceneObject wardrobe, string actor)
    {
        var person = RoleControl.CreateTempRole(id.ToString(), id.ToString(), place, recordDress: true)!;
        _people.Add(person, id);
        person.Animation.CrossEnable = true;
        person.Animation.SceneAnimData = new QVSceneAnimationData(AnimationConfig.Get(actor + "@common_standby"));
        person.Animation.SwitchAnimation();
        foreach (var item in ItemsFor(id)) AddButton(person, item, wardrobe, AnimationConfig.Get(actor + "@du_like"));
    }

    private IEnumerable<LumoDressItemHolder> ItemsFor(GameRoleID id) => AssetControl.ConfigHolder!.ItemHolderDic.Values.Where(i =>
        !Fixed.Contains(i.Category!.id) && i.modelHolders[0].assetPath.StartsWith($"Role/{id}/", StringComparison.OrdinalIgnoreCase));

    private void AddButton(LumoRoleEntity person, LumoDressItemHolder item, SceneObject wardrobe, QVAnimationData reaction)
    {
        var button = Ui.Button<LumoUINormalButton>(wardrobe, item.id, "card-white", 0, 0, 92, 92);
        var icon = Ui.Picture(button.Object, "card-white", 0, 0, 80, 80);
        var card = icon.Sprite;
        item.LoadIconImage(icon, nativeSize: false);
        if (icon.Sprite == card) Ui.Label(button.Object, item.id.Replace('_', ' '), 0, 0, 84, 84, 14).Wraps = true;
        button.OnClickEvent += _ =>
        {
            if (item.Category!.id == "bathrobe") Bathrobe.Toggle(person);
            else if (person.Dress.ItemIsDressed(item.id)) Wardrobe.TakeOff(person, item.id);
            else
                Wardrobe.Wear(person, item.id, () =>
                {
                    person.Dress.GetDressItem(item.id)?.ItemRenderers.ForEach(static r => LumoSkinnedMeshEffect.Create(r));
                    person.Animation.Play(reaction);
                });
        };
    }

    private void OnButton(LumoUINormalButton button)
    {
        UnheardClicks.Take(button);
        if (button.ButtonKey == "Paint")
        {
            dressing.SetActive(false);
            FacePaintingPage.Open(dressing.Parent!, _people.First(static p => p.Value == GameRoleID.Girl).Key, () => dressing.SetActive(true));
            return;
        }
        foreach (var (person, id) in _people)
            switch (button.ButtonKey)
            {
                case "Face":
                    GameCoupleControl.SetHomeData(id, person, HomeServer.RandomHomeData(HomeCategory.Head, id == GameRoleID.Girl ? HomeCategory.SkinColor : HomeCategory.SkinColor_Boy));
                    break;
                case "Hair":
                    _hairColor++;
                    foreach (var hair in person.Dress.GetDressItemsByCategory("hair").SelectMany(static s => s.ItemRenderers))
                        hair.Color = HairColors[_hairColor % HairColors.Length];
                    break;
                case "React":
                    person.Animation.Play(AnimationConfig.Get($"player0{(int)id}@du_response"));
                    break;
                case "Surprise":
                    WearAnything(person, id);
                    break;
            }
    }

    /// <summary>Puts on a few things by chance, as a child would.</summary>
    private void WearAnything(LumoRoleEntity person, GameRoleID id) =>
        Wardrobe.Wear(person, [.. Pick.Some([.. ItemsFor(id).Where(static i => i.Category!.id != "bathrobe")], 4).Select(static i => i.id)]);
}
