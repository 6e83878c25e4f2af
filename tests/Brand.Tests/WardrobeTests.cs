/*
 * Checks the wardrobe from its documents to what a figure wears. The constructor registers small
 * JSON documents as resources, reads a configuration that points to them, loads it and links it;
 * the tests then ask the role's dress holder for offers, ownership and random suits. The last test
 * applies steps of putting on and taking off to a LumoRoleDressData. The documents contain
 * deliberate gaps, such as ids without an item and a path without a document.
 */
using Engine;
using Lumora.App;
using Lumora.Content;

namespace Lumora.Tests;

/// <summary>A small wardrobe, read from its documents.</summary>
public sealed class WardrobeTests : StartedGame<OneScene>
{
    /// <summary>
    /// No category has an item called gone, hair_a is offered in both scenes, and hair_c is free
    /// but locked.
    /// </summary>
    private const string Offers = """
        {"id": "common", "sceneHolders": [
          {"id": "salon", "itemHolders": [{"id": "hair_a"}, {"id": "top_b", "price": 5}, {"id": "gone"}, {"id": "hair_c", "lockType": 1}]},
          {"id": "attic", "itemHolders": [{"id": "hat", "price": 5}, {"id": "hair_a"}]}]}
        """;

    private readonly LumoAssetConfigHolder _config;
    private readonly LumoRoleDressHolder _dress;

    public WardrobeTests() : base(OneScene.Register)
    {
        LumoRoot.Bind<LumoDressStateModel>();
        // The documents must be registered before LoadAsset looks them up by path.
        Document("hair", """{"id": "hair", "coverLayerId": "Head_Hair", "isMain": true, "itemHolders": [{"id": "hair_a"}, {"id": "hair_c"}, {"id": "wig", "coverLayerId": "48"}]}""");
        Document("top", """{"id": "top", "coverLayerId": "Top_Underwear", "isMain": true, "itemHolders": [{"id": "top_b"}, {"id": "hair_a"}, {"id": "dress", "coverLayerId": "Top_Underwear, Bottom_Pants"}]}""");
        Document("hats", """{"id": "hats", "coverLayerId": "Head_Hat", "itemHolders": [{"id": "hat"}, {"id": "badge", "coverLayerId": "Top_Badge"}]}""");
        Document("offers", Offers);
        Document("body", """{"id": "common", "bodyBones": {"Tail": "tail", "Head": "Head"}}""");
        Document("role", """{"id": "Girl", "dressId": "nobody's", "basicItemIds": ["hair_a", "top_b", "hat"]}""");
        // The path hair.json has to find the document hair, while lost has none and the member
        // unknown belongs to nothing; neither may stop the loading.
        _config = JsonMapper.FromJson<LumoAssetConfigHolder>("""
            {"categoryConfigHolders": [{"assetPath": "hair.json"}, {"assetPath": "top"}, {"assetPath": "lost"}, {"assetPath": "hats"}],
             "roleDressConfigHolders": [{"assetPath": "offers"}], "roleBodyConfigHolders": [{"assetPath": "body"}], "roleConfigHolders": [{"assetPath": "role"}], "unknown": 1}
            """)!;
        _config.LoadAsset();
        // Linking needs the loaded documents, since it connects offers, items, categories and
        // roles by id.
        _config.LinkParent(null);
        _dress = _config.GetRoleHolder("Girl")!.DressHolder!;
    }

    private static void Document(string path, string text) => Recipes.Register(path, () => new TextResource(System.Text.Encoding.UTF8.GetBytes(text)));

    [Fact]
    public void Documents_are_linked_and_what_they_lack_is_left_out()
    {
        // The role asks for a dress id that no document has and gets the common one instead.
        Assert.Equal("common", _dress.id);
        Assert.Equal(["Tail", "Head"], _config.GetRoleHolder("Girl")!.BodyHolder!.bodyBones.Keys);
        // Both hair and top list hair_a. Without a category the first one loaded wins; naming top
        // picks the other.
        Assert.Equal("hair", _config.GetItemHolder("hair_a")!.Category!.id);
        Assert.Equal("top", _config.GetItemHolder("top", "hair_a")!.Category!.id);
        Assert.Equal(["hair_c", "hat"], _config.GetItemHolders(["hair_c", "gone", "hat"]).Select(static i => i.id));
        var salon = _dress.GetSceneHolder("salon")!;
        Assert.Equal("hair: hair_a hair_c, top: top_b", string.Join(", ", salon.CategoryItemHolderDic.Select(static c => $"{c.Key}: {string.Join(" ", c.Value.Select(static o => o.id))}")));
        Assert.Equal(["salon", "attic"], _dress.GetSceneHoldersContainItem("hair_a").Select(static s => s.id));
        Assert.Null(salon.GetItemHolder("gone"));
        // An offer without an item can't be found by id, yet it can still be drawn at random, so
        // callers of GetRandomItemHolder must expect it.
        Assert.Contains(Enumerable.Range(0, 200).Select(_ => salon.GetRandomItemHolder(false)!.id), static id => id == "gone");
    }

    /// <summary>The two tests differ on purpose: a free thing behind a lock is both owned and still to be had.</summary>
    [Theory]
    [InlineData(0, LumoLockType.Non, "", true, true, false, false)]
    [InlineData(0, LumoLockType.RV, "", true, true, true, true)]
    [InlineData(5, LumoLockType.Non, "", false, false, true, true)]
    [InlineData(5, LumoLockType.Unlocked, "owned", true, true, false, false)]
    [InlineData(5, LumoLockType.RV, "open for now", false, true, false, true)]
    public void What_is_owned_depends_on_price_lock_and_record(int price, LumoLockType lockType, string state, bool owned, bool ownedWithTemp, bool unOwned, bool unOwnedWithTemp)
    {
        var record = LumoRoot.GetInstance<LumoDressStateModel>();
        if (state == "owned") record.OwnItem("x");
        if (state == "open for now") record.TempUnlockItem("x");
        List<LumoRoleDressItemHolder> offers = [new() { id = "x", price = price, lockType = lockType }];
        // Price and lock are judged separately: a free thing behind an RV lock is in all four
        // lists. The flag adds things open for now to either list, so the last case is in both
        // with true and in neither with false.
        Assert.Equal((owned, ownedWithTemp, unOwned, unOwnedWithTemp), (
            LumoRoleDressHolder.GetOwnedItemHoldersInList(offers, record, false)!.Count > 0, LumoRoleDressHolder.GetOwnedItemHoldersInList(offers, record, true)!.Count > 0,
            LumoRoleDressHolder.GetUnOwnedItemHoldersInList(offers, record, false)!.Count > 0, LumoRoleDressHolder.GetUnOwnedItemHoldersInList(offers, record, true)!.Count > 0));
    }

    [Fact]
    public void A_suit_by_chance_has_one_thing_of_each_main_category_and_sometimes_more()
    {
        var suits = Enumerable.Range(0, 100).Select(_ => _dress.GetRandomSuitItemIds(onlyOwned: false)).ToList();
        // Ids starting with h, apart from hat, are the hair. Each suit has exactly one of them,
        // top_b as the only top on offer, and at most one more thing.
        Assert.All(suits, static s => Assert.True(s.Count(static id => id[0] == 'h' && id != "hat") == 1 && s.Contains("top_b") && s.Count <= 3));
        Assert.InRange(suits.Count(static s => s.Contains("hat")), 20, 80);
        // In the attic the hat costs 5 and is not owned, so only the free hair_a is left.
        Assert.All(Enumerable.Range(0, 30), _ => Assert.Equal(["hair_a"], _dress.GetRandomSuitItemIds("attic", onlyOwned: true)));
        // Naming the categories makes the hat certain and sets the order; top has no offer in the
        // attic and is skipped.
        Assert.Equal(["hat", "hair_a"], _dress.GetRandomSuitItemHolders("attic", ["hats", "top", "hair"], onlyOwned: false)!.Select(static o => o.id));
        Assert.Equal(["top_b", "hair_c", "hat"], _dress.GetUnOwnedItemHolders(containTempOwned: true).Select(static o => o.id));
    }

    /// <summary>Each step is "+" or "-" with ids; what is worn after all of them.</summary>
    [Theory]
    [InlineData("+hair_a,hair_c", "hair_c top_b")]
    [InlineData("+hair_c +wig +hat", "hair_c top_b hat")]
    [InlineData("+hair_c +wig -wig", "hair_c top_b")]
    [InlineData("+top_b -top_b", "hair_a top_b")]
    [InlineData("+hat -hat", "hair_a top_b")]
    [InlineData("+badge,hat", "hair_a top_b hat")]
    [InlineData("+nothing", "hair_a top_b")]
    public void Nobody_is_bare_and_the_latest_wish_counts(string steps, string worn)
    {
        // A wig covers the layers of both hair and hat (48), so it displaces hair_c, and the hat
        // in turn displaces the wig. What was worn beneath comes back: hair_c, not the basic
        // hair_a. Badge and hat use different layers but share a category, so only the later one
        // stays.
        var data = new LumoRoleDressData(_config.ItemHolderDic);
        // The hat is among the basic ids, but its category is not main, so nobody falls back on
        // it.
        data.InitBasicCoverItemDic("player", _config.GetRoleHolder("Girl")!.basicItemIds);
        foreach (var step in steps.Split(' '))
        {
            var ids = step[1..].Split(',');
            // The two Prepare methods only work out what goes and what comes; the caller carries
            // it out. Things come off first, or an id in both lists would end up removed.
            var on = step[0] == '+' ? data.PrepareAddDressItems(ids, out var off) : data.PrepareRemoveDressItems(ids, out off);
            off.ForEach(c => data.RemoveDress(c.itemHolder.id));
            on.ForEach(id => data.AddDress(new LumoDressItemModelSet(_config.ItemHolderDic[id])));
        }
        // Both sides are sorted, so the order of dressing is not checked.
        Assert.Equal(worn.Split(' ').Order(), data.GetAllDressIds().Order());
    }
}
