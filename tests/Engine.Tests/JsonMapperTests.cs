using System.Numerics;
using System.Text.Json.Serialization;

namespace Engine.Tests;

public class JsonMapperTests
{
    private enum Mood { Calm, Happy = 4 }

    private class Guest
    {
        public string Name = "nobody";
        public int Age = 7;
        public List<int> Gifts = [1, 2];
        public Mood Mood = Mood.Happy;
        public Dictionary<Mood, string> Songs = [];
        public Vector3 Place;
        public Color Dress = Color.White;
        public DateTime Arrived;
        public int Level { get; set; } = 3;
        [JsonIgnore] public Guest? Partner;
        public string Greeting => $"Hello {Name}";
    }

    [Fact]
    public void A_record_comes_back_as_it_was()
    {
        var guest = new Guest
        {
            Name = "Zoë \"王\"", Age = -1, Gifts = [], Mood = Mood.Calm, Songs = { [Mood.Happy] = "la" }, Place = new Vector3(0.1f, float.NaN, -3),
            Dress = new Color(1, 0.5f, 0), Arrived = new DateTime(2026, 6, 5, 4, 3, 2, 1, DateTimeKind.Utc).AddTicks(7), Level = 9,
        };
        guest.Partner = guest;

        var text = JsonMapper.ToJson(guest);
        var back = JsonMapper.FromJson<Guest>(text)!;

        Assert.Equal(text, JsonMapper.ToJson(back));
        Assert.Equal((guest.Name, guest.Place, guest.Dress, guest.Arrived, 9), (back.Name, back.Place, back.Dress, back.Arrived, back.Level));
        Assert.Equal("la", back.Songs[Mood.Happy]);
        Assert.Empty(back.Gifts);
        Assert.Contains("\"Mood\":0", text);
        Assert.DoesNotContain("Greeting", text);
        Assert.DoesNotContain("Partner", text);
    }

    [Fact]
    public void Missing_keys_keep_defaults_and_only_exact_names_count()
    {
        var guest = JsonMapper.FromJson<Guest>("""{ "name": "x", "Gifts": [5], "Mood": "Calm", "Extra": {"a": [1]}, /* new */ "Place": {"y": 2, "q": [0]}, }""")!;

        Assert.Equal(("nobody", 7, Mood.Calm, new Vector3(0, 2, 0)), (guest.Name, guest.Age, guest.Mood, guest.Place));
        Assert.Equal([5], guest.Gifts);
    }

    [Fact]
    public void A_servers_null_is_skipped_for_what_cant_be_null()
    {
        var guest = JsonMapper.FromServer<Guest>("""
            {"Name": null, "Age": null, "Gifts": null, "Mood": null, "Songs": null, "Place": {"y": 2}, "Dress": null, "Arrived": null, "Level": "5"}
            """)!;

        Assert.Equal(("nobody", 7, Mood.Happy, new Vector3(0, 2, 0), Color.White, 5), (guest.Name, guest.Age, guest.Mood, guest.Place, guest.Dress, guest.Level));
        Assert.Equal([1, 2], guest.Gifts);
        Assert.Empty(guest.Songs);
    }

    [Fact]
    public void Local_and_earliest_dates_keep_their_moment()
    {
        var local = new DateTime(2026, 6, 5, 4, 3, 2, DateTimeKind.Local);
        Assert.Equal(local.ToUniversalTime(), JsonMapper.FromJson<DateTime>(JsonMapper.ToJson(local)));
        Assert.Equal(DateTime.MinValue, JsonMapper.FromJson<DateTime>(JsonMapper.ToJson(DateTime.MinValue)));
        Assert.Equal(DateTime.MaxValue, JsonMapper.FromJson<DateTime>(JsonMapper.ToJson(DateTime.MaxValue)));
    }
}
