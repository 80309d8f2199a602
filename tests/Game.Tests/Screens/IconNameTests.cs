/*
 * Looks up each name in IconNames, and each icon that data/challenge_texts.json gives a challenge,
 * through Icons.Find, where null means that a text or challenge would lack its picture.
 */
using Korvalo.Engine.Content;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Catalogue;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Tests.Screens;

public sealed class IconNameTests
{
    [Fact]
    public void TextsFindEveryIconThatTheyMayName() =>
        Assert.DoesNotContain(Enum.GetNames<IconNames>(), name => Icons.Find(name) is null);

    [Fact]
    public void EachKindOfChallengeHasAnIcon() =>
        Assert.DoesNotContain(new AssetStore().Load<LevelChallengeAssetLibraryUI>("data/challenge_texts.json").challengeDatas, static kind => Icons.Find(kind.Icon) is null);
}
