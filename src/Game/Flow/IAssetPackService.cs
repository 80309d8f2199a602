namespace Korvalo.Game.Flow;

/// <summary>Brings packs of content that are not part of the installed game.</summary>
public interface IAssetPackService
{
    /// <param name="onAnswer">Told on the main thread whether the pack is completely there.</param>
    void AskIsInstalled(string packKey, Action<bool> onAnswer);

    IAssetPackDownload Download(string packKey);
}
