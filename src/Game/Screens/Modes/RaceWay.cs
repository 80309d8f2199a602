using Korvalo.Game.Data;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Screens.Modes;

/// <summary>A way to race, as players are shown it.</summary>
/// <param name="Picture">Of its riders.</param>
/// <param name="Screen">Where it leads. A way without a screen isn't shown at all.</param>
/// <param name="UnlockLevel">It opens two levels later.</param>
/// <param name="News">What there is to say about it today; empty for nothing.</param>
internal sealed record RaceWay(GameType Type, string Name, string Picture, MainMenuState Screen, int UnlockLevel, Action Open, Func<string> News);
