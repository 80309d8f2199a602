using Korvalo.Engine.UI;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Screens;

public sealed class IconNameTests
{
    [Fact]
    public void TextsFindEveryIconThatTheyMayName() =>
        Assert.DoesNotContain(Enum.GetNames<IconNames>(), name => Icons.Find(name) is null);
}
