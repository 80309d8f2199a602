namespace Korvalo.Game.Online.Adverts;

/// <summary>A device that knows its user's age.</summary>
public interface IAgeSignalsService
{
    /// <summary>One of the two is called, once, on the game's thread.</summary>
    /// <param name="onFailure">Gets the device's own code and what it says.</param>
    void Check(Action<AgeSignalsResult> onSuccess, Action<int, string> onFailure);
}
