using Game.Wedding;

namespace Game.Tests;

public sealed class BouquetPaceTests
{
    [Theory]
    [InlineData(0, 0.8f)]
    [InlineData(1, 1.5f)]
    [InlineData(17, 1)]
    [InlineData(25, 0.85f)]
    [InlineData(30, 0.8f)]
    public void Wreaths_close_faster_from_day_to_day(int day, float seconds) => Assert.Equal(seconds, GLDFlowerConfigData.GetItemData(day).buttonTime);
}
