using System.Text;
using Engine.Desktop;

namespace Desktop.Tests;

public sealed class LibraryEnvironmentTests
{
    [Theory]
    [InlineData("libicuuc.so.72|/lib/libicuuc.so.72|", "72")]
    [InlineData("libicuuc.so.9|libicuuc.so.100|libicuuc.so.76|", "100")]
    [InlineData("libicuuc.so.76|libicuuc.so.76.1|libicuuc.so.|libicuuc.so|", "76")]
    [InlineData("libicudata.so.72|", "")]
    [InlineData("cut off at libicuuc.so.7", "")]
    [InlineData("", "")]
    public void The_newest_language_library_is_found_in_the_systems_list(string list, string version)
    {
        var found = LibraryEnvironment.FindNewest(Encoding.ASCII.GetBytes(list.Replace('|', '\0')));

        Assert.Equal(version, Encoding.ASCII.GetString(found).TrimEnd('\0'));
    }
}
