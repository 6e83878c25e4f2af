/*
 * Writes the gift series, their gifts and the energy parameters as JSON sources for the shipped
 * database. EconomyGame.Ship calls Write before it makes the database, and the file names match
 * the tables that it lists. GiftTests, EnergyTests and the kill test rely on the numbers here, so
 * a change to them changes what those tests expect.
 */
namespace Zelvora.Tests;

/// <summary>Gifts for the tests. Where the days matter, the number of a gift is the amount that it pays.</summary>
internal static class GiftTables
{
    /// <summary>So many gifts of one coin each has the series "coins".</summary>
    public const int Coins = 7;

    /// <summary>rewardType: 0 a calendar, 1 a series that starts again, 2 one after the other, 3 random, 4 a box. delayType: 0 hours, 1 days, 3 none.</summary>
    private const string Series = """
        [
          {"id": "calendar", "rewardType": 0, "delayType": 1, "delays": [1]},
          {"id": "streak", "rewardType": 1, "delayType": 1, "delays": [1]},
          {"id": "queue", "rewardType": 2, "delayType": 1, "delays": [1]},
          {"id": "ages", "rewardType": 2, "delayType": 1, "delays": [2000000000]},
          {"id": "gifts", "rewardType": 2, "delayType": 0, "delays": [1, 2]},
          {"id": "single", "rewardType": 2, "delayType": 3, "delays": [1], "rvFactor": 2, "socialFactor": 1.5},
          {"id": "double", "rewardType": 2, "delayType": 3, "delays": [1], "rvFactor": 2, "socialFactor": 1.5, "doubleFactor": true},
          {"id": "empty", "rewardType": 1, "delayType": 1, "delays": [1]},
          {"id": "locked", "rewardType": 2, "delayType": 3, "restrictions": [{"type": 1, "key": "veil", "value": 1}]},
          {"id": "coins", "rewardType": 2, "delayType": 3},
          {"id": "surprise", "rewardType": 4, "delayType": 0, "delays": [1]},
          {"id": "blank", "rewardType": 4}
        ]
        """;

    /// <summary>
    /// EnergyTests builds on both values: a limit of 5 and 300 seconds for one charge, written as
    /// 5:00. The second one is stored as a string.
    /// </summary>
    private const string Parameters = """
        [{"id": "EnergySystemMaxCharge", "type": "int", "value": "5"}, {"id": "EnergySystemRechargeTime", "type": "string", "value": "300"}]
        """;

    /// <summary>
    /// The count is the length of a series. The series "empty" is left out here and gets no gift
    /// below either, so that a series without gifts is covered.
    /// </summary>
    private static readonly (string Series, int Count)[] Numbered = [("calendar", 5), ("streak", 3), ("queue", 3), ("ages", 2), ("gifts", 3), ("locked", 1)];

    public static void Write(string folder)
    {
        // The number is passed twice, as place and as amount, so gift 3 of a series pays 3. Single
        // and double pay 5, so that half factors show how they round; blank_1 has no rewards at
        // all.
        var gifts = Numbered.SelectMany(static series => Enumerable.Range(1, series.Count).Select(number => Gift(series.Series, number, number)))
            .Append(Gift("single", 1, 5)).Append(Gift("double", 1, 5)).Append(Gift("surprise", 1, 7))
            .Append("""{"id": "blank_1", "rewardConfigId": "blank", "weight": 1}""")
            .Concat(Enumerable.Range(1, Coins).Select(static number => Gift("coins", number, 1, "coin")));
        File.WriteAllText(Path.Combine(folder, "reward_config.json"), Series);
        File.WriteAllText(Path.Combine(folder, "reward_item_config.json"), $"[{string.Join(", ", gifts)}]");
        File.WriteAllText(Path.Combine(folder, "general_parameter_config.json"), Parameters);
    }

    /// <summary>
    /// Numbers in ids start at 1 and indexes at 0: Gift("queue", 2, 2) makes "queue_2" with index 1
    /// that pays 2 soft. The equal weights give each gift of a series the same chance in a draw.
    /// </summary>
    private static string Gift(string series, int number, int amount, string currency = "soft") => $$"""
        {"id": "{{series}}_{{number}}", "rewardConfigId": "{{series}}", "index": {{number - 1}}, "weight": 1, "allowRVFactor": true, "allowSocialFactor": true,
         "rewards": [{"type": 0, "key": "{{currency}}", "value": {{amount}}}]}
        """;
}
