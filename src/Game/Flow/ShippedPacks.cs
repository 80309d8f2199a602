namespace Korvalo.Game.Flow;

/// <summary>For games that ship with all their packs: there is nothing to bring.</summary>
internal sealed class ShippedPacks : IAssetPackService, IAssetPackDownload
{
    public float Progress => 1f;

    public bool IsDone => true;

    public IReadOnlyList<string> FailedPacks => [];

    public void AskIsInstalled(string packKey, Action<bool> onAnswer) => onAnswer(true);

    public IAssetPackDownload Download(string packKey) => this;
}
