/*
 * Checks how the couple and their friends are lent to scenes, change clothes and have these
 * changes stored. The constructor writes known clothes into the groom's record before anyone is
 * created, and Groom then builds the couple from that record. Scene lends a person to a place
 * through LumoRoleLoans, and ending the scene has to bring the person back. Changes of clothes go
 * through Wardrobe, which also updates the record and tells the task. Stored restarts the game
 * without a proper end, so tests call it last and read only what had reached the disk.
 */
using Engine;
using Game.Jobs;
using Game.Stage;
using Lumora.Content;
using static Game.Tests.RunningGame;

namespace Game.Tests;

/// <summary>People are dressed, borrowed and given back, with the clothes that the game ships.</summary>
public sealed class PeopleTests : IDisposable
{
    private readonly RunningGame _game = new();
    private readonly TaskSystem _job;

    public PeopleTests()
    {
        _job = The<TaskRecordModel>().CurTaskSystems[0];
        The<TaskRecordModel>().CurSelectTask = _job;
        // These lists are the base for the later checks: a test that wears another shirt, tie or
        // pair of shoes compares with the ids set here.
        var groom = _job.GetRole(GameRoleID.Boy)!;
        groom.CharacterDressDatas = ["bridegroom_jacket_001_01", "bridegroom_pants_001_01", "bridegroom_shirt_002", "bridegroom_shoes_001_01", "bridegroom_tie_001_01"];
        groom.CharacterHairDatas = ["boy_hair_001_001"];
        groom.CharacterBasicDressDatas = ["boy_top_001", "boy_bottom_001"];
    }

    public void Dispose() => _game.Dispose();

    private static GameCoupleControl Couples => The<GameCoupleControl>();

    private static Wardrobe Wardrobe => The<Wardrobe>();

    /// <summary>
    /// The person is read from Couples after the call, because that is where GetOrCreateCouple
    /// leaves the groom. With useBasicDress he comes in his everyday clothes.
    /// </summary>
    private LumoRoleEntity Groom(bool useBasicDress = false)
    {
        Couples.GetOrCreateCouple(_job, useBasicDress);
        return Couples.Boy!;
    }

    /// <summary>The manager of a scene of its own; destroying it ends the scene.</summary>
    private static SceneObject Scene(LumoRoleEntity person, out SceneObject place)
    {
        var scene = new SceneObject("Scene");
        // The place is a child of the scene, so a test can destroy it alone or together with the
        // scene.
        place = new SceneObject("Place", scene);
        place.Transform.LocalPosition = new(1, 2, 3);
        scene.Add<LumoRoleLoans>().Place(person, place);
        return scene;
    }

    [Fact]
    public void Whoever_was_borrowed_comes_back_as_they_were_however_the_scene_ends()
    {
        var groom = Groom();
        // Taken before the first loan. The same values are expected after each of the three
        // rounds, so a change that leaks out of one round fails there or in the next.
        var (home, controller, parts) = (groom.Object.Parent, groom.Animation.animator.Controller, Parts(groom));
        var shadow = (groom.Shadow!.FollowOffset, groom.Shadow.ShadowMaterial!.Color);
        // Three ends: the whole scene is destroyed, the loans are given back while it lives, or
        // only the place under the person is destroyed.
        foreach (var end in (Action<SceneObject>[])[SceneObject.DestroyNow, static s => s.Get<LumoRoleLoans>()!.GiveBack(), static s => SceneObject.DestroyNow(s.Child(0))])
        {
            var scene = Scene(groom, out var place);
            Assert.True(groom.Object.ActiveInHierarchy && groom.Object.Parent == place);
            // From here the scene changes whatever it can on its guest: scale, animation, added
            // components and objects, a texture, hidden clothes, a bathrobe and the shadow. Each
            // of them has a matching check after the end.
            groom.Transform.LocalScale = new(1.2f);
            groom.Animation.SetAnimatorController("intro_boy_animator");
            (groom.Animation.CrossEnable, groom.Animation.CrossSeconds) = (true, 0.2f);
            groom.Object.Add<CapsuleCollider>();
            _ = new SceneObject("Sparkle", groom.Body.GetBone(LumoRoleBoneID.Head)!.Object);
            groom.Body.GetRenderer(LumoRoleRendererID.Head)!.Material!.SetTexture("_DetailTex1", new Texture(1, 1));
            groom.Dress.SetDressItemsActiveByCoverLayer(LumoDressCoverLayer.Dress, active: false);
            Bathrobe.PutOn(groom);
            groom.Shadow!.FollowOffset += System.Numerics.Vector3.UnitZ;
            groom.Shadow.ShadowMaterial!.Color = Color.White.WithAlpha(shadow.Color.A);
            end(scene);
            // Gives objects and components that are destroyed with a delay the time to go, since
            // Parts would still count them.
            _game.Player.Frames(2);

            // Home means alive, below the old parent and switched off, as nobody is on stage
            // between two scenes.
            Assert.True(Alive(groom) && groom.Object.Parent == home && !groom.Object.ActiveSelf);
            Assert.Equal((System.Numerics.Vector3.Zero, System.Numerics.Vector3.One), (groom.Transform.LocalPosition, groom.Transform.LocalScale));
            Assert.Same(controller, groom.Animation.animator.Controller);
            Assert.Equal((false, null), (groom.Animation.CrossEnable, groom.Animation.CrossSeconds));
            Assert.Null(groom.Body.GetRenderer(LumoRoleRendererID.Head)!.Material!.GetTexture("_DetailTex1"));
            Assert.All(groom.Dress.GetAllDressItems(), static s => Assert.True(s.IsActive));
            Assert.Equal(parts, Parts(groom));
            Assert.Equal(shadow, (groom.Shadow.FollowOffset, groom.Shadow.ShadowMaterial.Color));
        }
    }

    [Fact]
    public void In_the_next_scene_they_move_anew_and_stand_where_they_should()
    {
        var scene = new SceneObject("Scene").Add<LumoRoleLoans>();
        var groom = Groom();
        foreach (var clip in (string[])["player02@couple_04", "client@man_standby"])
        {
            // In the first round nothing has been lent yet, so giving back must also work with no
            // loans.
            scene.GiveBack();
            scene.Place(groom, scene.Object, clip);
            _game.Player.Seconds(0.5);
            // After half a second the time has to lie within the first pass of the clip: near zero
            // it would not be running, above 1 it would have gone on from before.
            Assert.InRange(groom.Animation.animator.NormalizedTime, 0.01f, 1);
            // Only the first clip moves the whole person aside.
            Assert.Equal(clip.EndsWith("04", StringComparison.Ordinal) ? 0.3f : 0, groom.Body.GetBone(LumoRoleBoneID.Root)!.LocalPosition.X, 0.01f);
        }
    }

    /// <summary>With a new cycle of days names are free again.</summary>
    [Fact]
    public void Another_couple_of_the_same_name_are_other_people()
    {
        var before = Groom();
        // The same CustomerKey with new role records. The couple must be told apart by the records
        // and not by the key, or the new customers would get the old groom.
        var another = new TaskSystem { CustomerKey = _job.CustomerKey, CustomersRoleData = [GameRoleDB.CreateRoleDB(GameRoleID.Girl), GameRoleDB.CreateRoleDB(GameRoleID.Boy)] };
        Couples.GetOrCreateCouple(another, useBasicDress: false);
        Assert.Same(another.GetRole(GameRoleID.Boy), Couples.Boy!.Get<CharacterBindInfo>()!.GameRoleDB);
        // The former groom is gone only after a frame has passed.
        _game.Player.Frames(1);
        Assert.False(Alive(before));
    }

    /// <summary>
    /// Sorting the names makes the text independent of the order of the children, while a component
    /// too many or too few still shows.
    /// </summary>
    private static string Parts(LumoRoleEntity person) =>
        string.Join(" ", person.Object.GetAllInChildren<Component>(includeInactive: true).Select(static c => c.ToString()).Order());

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_game_gives_people_back_to_the_wedding_and_the_wedding_gives_them_home(bool gameEndsFirst)
    {
        var groom = Groom();
        var home = groom.Object.Parent;
        var wedding = Scene(groom, out var altar);
        // He is now lent twice, the game's loan on top of the wedding's. If the game ends first he
        // returns to the altar; if the wedding ends first he stays on the meadow, and home comes
        // only after the second end.
        var game = Scene(groom, out var meadow);
        // A game's meadow may go before the game itself.
        SceneObject.DestroyNow(gameEndsFirst ? meadow : wedding);
        Assert.Same(gameEndsFirst ? altar : meadow, groom.Object.Parent);
        Assert.True(groom.Object.ActiveInHierarchy);
        SceneObject.DestroyNow(gameEndsFirst ? wedding : game);
        Assert.True(Alive(groom) && groom.Object.Parent == home);
    }

    [Fact]
    public void A_change_asked_for_during_a_change_waits_for_its_turn()
    {
        var groom = Groom();
        var story = new List<string>();
        var isFirst = true;
        groom.Dress.OnRendererChanged += (_, _) =>
        {
            // Asks for shoes while the shirt is still being changed. The flag falls after Wear
            // returns, so a Wear that ran at once instead of waiting would enter this handler
            // again and again.
            if (isFirst) Wardrobe.Wear(groom, "bridegroom_shoes_002_01", () => story.Add("shoes"));
            isFirst = false;
        };
        // The tie is asked for in the answer to the shirt and still comes before the waiting
        // shoes: a follow-up belongs to the change that asked for it. No frames run before the
        // check, so the queue is worked off within this call.
        groom.Dress.Queue.Wear(["bridegroom_shirt_003"], _ => groom.Dress.Queue.Wear(["bridegroom_tie_002_01"], _ => story.Add("tie")));
        Assert.Equal(["tie", "shoes"], story);
        Assert.True(groom.Dress.ItemIsDressed("bridegroom_tie_002_01"));
        SceneObject.DestroyNow(groom.Object);
        // For a person who is gone the callback must still come, or whoever waits for it would
        // wait for ever.
        Wardrobe.Wear(groom, "bridegroom_tie_001_01", () => story.Add("gone"));
        Assert.Equal("gone", story[^1]);
    }

    /// <summary>What the game stores of the groom, read back from the disk.</summary>
    private GameRoleDB Stored()
    {
        // No proper end, so a change that was merely kept in memory would be missing here. People
        // made before the call belong to the game that was stopped.
        _game.Restart(properly: false);
        return The<TaskRecordModel>().CurTaskSystems[0].GetRole(GameRoleID.Boy)!;
    }

    [Fact]
    public void A_change_is_stored_before_the_task_hears_of_it_and_a_loose_shirt_changes_the_tie()
    {
        var groom = Groom();
        var heard = new List<string>();
        // The listener reads the record at the moment of the signal. If the signal came before the
        // record was written, the old shirt would appear in the text.
        The<UseItemSignal>().AddListener((task, key) =>
            heard.Add($"{task} {key} {string.Join(" ", _job.GetRole(GameRoleID.Boy)!.CharacterDressDatas.Where(static id => id.Contains("shirt") || id.Contains("tie")))}"));
        Wardrobe.Wear(groom, "bridegroom_shirt_001");
        Wardrobe.Wear(groom, "boy_hair_002_001");
        // The tie is named by its plain id although its loose form, with _a_ in the id, is worn by
        // now. Taking it off has to find that form too.
        Wardrobe.TakeOff(groom, "bridegroom_tie_001_01");
        const string Loose = "bridegroom_shirt_001 bridegroom_tie_001_a_01";
        Assert.Equal([$"GroomSaloon shirt {Loose}", $"BeautyArtist_boy HairBoy {Loose}", "GroomSaloon itemcancel bridegroom_shirt_001"], heard);
        var stored = Stored();
        Assert.Equal(["bridegroom_jacket_001_01", "bridegroom_pants_001_01", "bridegroom_shirt_001", "bridegroom_shoes_001_01"], stored.CharacterDressDatas.Order());
        Assert.Equal(["boy_hair_002_001"], stored.CharacterHairDatas);
    }

    [Fact]
    public void Friends_have_an_order_of_their_own_in_the_records()
    {
        var bridesmaid = Couples.CreateOtherRole(GameRoleID.Bridesmaid, null)!;
        // Worn in the order necklace, shoes, dress, earrings, but recorded as dress, earrings,
        // shoes, necklace: the record follows its own order and not that of the call.
        Wardrobe.Wear(bridesmaid, ["bride_necklaces_001_01", "bride_shoes_001_01", "Bridemaids_dress_001_01", "bride_earrings_001_01"]);
        Assert.Equal(["Bridemaids_dress_001_01", "bride_earrings_001_01", "bride_shoes_001_01", "bride_necklaces_001_01"], _job.GameSecondaryRoleDb.BridesmaidData.CharacterDressDatas);
    }

    [Fact]
    public void What_a_scene_puts_over_somebody_and_everyday_clothes_leave_the_wedding_clothes_alone()
    {
        var wedding = _job.GetRole(GameRoleID.Boy)!.CharacterDressDatas.Order().ToList();
        var groom = Groom();
        Bathrobe.PutOn(groom);
        // The bathrobe hides the jacket and doesn't remove it. The hair is changed while the
        // jacket is hidden, and the record written then must still contain the wedding clothes.
        Assert.False(groom.Dress.GetDressItemsByCategory("jacket")[0].IsActive);
        Wardrobe.Wear(groom, "boy_hair_002_001");
        Bathrobe.TakeOff(groom);
        Assert.All(groom.Dress.GetAllDressItems(), static s => Assert.True(s.IsActive));
        // Now he is in everyday clothes, so the top put on next must not land in the list of
        // wedding clothes.
        Groom(useBasicDress: true);
        Wardrobe.Wear(groom, ["boy_hair_003_001", "boy_top_002"]);
        Assert.Equal(wedding, Stored().CharacterDressDatas.Order());
    }

    [Fact]
    public void Without_its_model_a_thing_stays_away_and_what_was_worn_stays_on()
    {
        var groom = Groom();
        var worn = groom.Dress.GetAllDressIds();
        var items = The<LumoAssetControl>().ConfigHolder!.ItemHolderDic;
        // Loading anything from this path throws. The first model of two items is pointed at it,
        // so both fail while the shoes stay intact.
        Recipes.Register("torn", static object () => throw new InvalidDataException("torn"));
        foreach (var id in (string[])["boy_suit_006", "bridegroom_shirt_003"]) items[id].modelHolders[0].assetPath = "torn";
        var answers = 0;
        Wardrobe.Wear(groom, "boy_suit_006", () => answers++);
        Wardrobe.Wear(groom, ["bridegroom_shirt_003", "bridegroom_shoes_002_01"], () => answers++);
        // Each call answers once, whether all or only part of what it asked for failed.
        Assert.Equal(2, answers);
        // The failed suit and shirt have pushed nothing out. Only the shoes are exchanged, though
        // they were asked for together with the broken shirt.
        Assert.Equal(worn.Except(["bridegroom_shoes_001_01"]).Append("bridegroom_shoes_002_01").Order(), groom.Dress.GetAllDressIds().Order());
    }
}
