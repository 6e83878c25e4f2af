using System.Globalization;
using Engine;
using Game.Jobs;

namespace Game.Tests;

public sealed class SheetTableTests
{
    [Theory]
    [InlineData("a,b\nc,", "a|b/c|")]
    [InlineData("\"a,b\",\"say \"\"hi\"\"\"\r\nc", "a,b|say \"hi\"/c")]
    [InlineData("\"two\nlines\",x\n\ny\n", "two\r\nlines|x//y")]
    [InlineData("6\" nails,\"\"\n\"open", "6\" nails|/open")]
    [InlineData("", "")]
    public void Rows_are_read_as_spreadsheets_write_them(string text, string rows) =>
        Assert.Equal(rows, string.Join('/', CsvText.Parse(text).Select(static r => string.Join('|', r))));

    [Fact]
    public void A_fetched_sheet_becomes_the_file_and_a_failed_one_changes_nothing()
    {
        var folder = Directory.CreateTempSubdirectory("sheet-").FullName;
        try
        {
            using var host = new HeadlessHost();
            Prices.Folder = folder;
            var table = Prices.Instance;
            Assert.Empty(table.DB);
            table.writeJson = true;
            void Fetch()
            {
                var loading = new SceneObject("Loader").Add<Loader>().StartRoutine(table.SynchSheet());
                Assert.True(host.Until(() => loading.IsEnded, 10));
            }
            File.WriteAllText(table.SheetFile, "name,price\ncake,12\n,\nveil,7\n");
            Fetch();
            File.Delete(table.SheetFile);
            Fetch();
            Assert.Equal([("cake", 12), ("veil", 7)], table.DB.Select(static p => (p.Name, p.Cost)));
            table.Init();
            Assert.Equal([("cake", 12), ("veil", 7)], table.DB.Select(static p => (p.Name, p.Cost)));

            // The new file can't be written: the game has the new records all the same, and says so.
            File.Delete(table.JsonPath);
            Directory.CreateDirectory(table.JsonPath);
            File.WriteAllText(table.SheetFile, "name,price\nring,9\n");
            Fetch();
            Assert.Equal(("ring", 2), (Assert.Single(table.DB).Name, table.Updates));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private sealed class Loader : Component;

    private sealed class Price
    {
        public string Name = "";
        public int Cost;
    }

    private sealed class Prices : SheetTable<Prices, Price>
    {
        public static string Folder { get; set; } = "";

        public string SheetFile => Path.Combine(Folder, "prices.csv");

        public override string JsonPath => Path.Combine(Folder, "prices.json");

        public override string SheetPath => new Uri(SheetFile).AbsoluteUri;

        public int Updates { get; private set; }

        protected override void OnResolveEnd() => Updates++;

        protected override Price? Resolve(string[] row) =>
            row[0].Length == 0 ? null : new Price { Name = row[0], Cost = int.Parse(row[1], CultureInfo.InvariantCulture) };
    }
}
