using Korvalo.Engine.Content;

namespace Korvalo.Game.Data.Catalogue;

/// <summary>The things that challenges put into levels.</summary>
public sealed class LevelChallengePropLibrary : DataAsset
{
    public Template? StormPrefab;
    public Template? CanisterPrefab;
    public Template? TrailerPrefab;
    public Template? FairyPrefab;

    /// <summary>What a bike blows out whose gas is stuck.</summary>
    public Template? SteamPrefab;
}
