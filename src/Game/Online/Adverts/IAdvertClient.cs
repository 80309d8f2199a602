namespace Korvalo.Game.Online.Adverts;

/// <summary>Who brings adverts. One of each kind is enough: it is loaded anew after each showing.</summary>
public interface IAdvertClient
{
    /// <summary>Comes between two runs.</summary>
    Advert Interstitial { get; }

    /// <summary>Is watched for a reward.</summary>
    Advert Rewarded { get; }

    /// <summary>Its offers are there for who looks for them: one on a page, without badges, and none before a player is really stuck.</summary>
    bool IsQuiet => false;

    /// <param name="isForChildren">The player is known to be a child.</param>
    /// <param name="onStarted">Called once, on the game's thread: whether there will be adverts.</param>
    void Start(bool isForChildren, Action<bool> onStarted);
}
