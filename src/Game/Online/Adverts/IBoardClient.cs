namespace Korvalo.Game.Online.Adverts;

/// <summary>Who fills the boards that stand in levels.</summary>
public interface IBoardClient
{
    /// <summary>It has started, and boards get their pictures.</summary>
    bool IsInitialized { get; }

    /// <summary>It notices taps on boards by itself.</summary>
    bool HandlesInteraction { get; set; }

    /// <param name="isForChildren">The player is known to be a child.</param>
    /// <param name="gdprApplies">He lives where he has to be asked.</param>
    /// <param name="consent">His answer as those read it who sell adverts.</param>
    /// <param name="mayPersonalise">Pictures may be chosen for him.</param>
    void SetConsent(bool isForChildren, bool gdprApplies, string consent, bool mayPersonalise);

    void Start();
}
