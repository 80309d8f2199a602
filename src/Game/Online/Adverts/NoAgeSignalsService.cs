namespace Korvalo.Game.Online.Adverts;

/// <summary>Computers don't know who sits before them.</summary>
public sealed class NoAgeSignalsService : IAgeSignalsService
{
    public void Check(Action<AgeSignalsResult> onSuccess, Action<int, string> onFailure) =>
        onFailure((int)AgeSignalsErrorCode.ApiNotAvailable, "This device doesn't know its user's age.");
}
