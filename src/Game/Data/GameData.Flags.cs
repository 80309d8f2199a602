using Korvalo.Engine.Rendering;
using Korvalo.Game.Online.Accounts;
using Korvalo.Game.Shell;

namespace Korvalo.Game.Data;

/// <content>The flags that players can show.</content>
public partial class GameData
{
    private const string OwnFlagOnly = "ru";

    private static bool HasExtraFlag => PlayfabManager.CountryCode.Equals(OwnFlagOnly, StringComparison.OrdinalIgnoreCase);

    /// <summary>Those that this player can choose from.</summary>
    public List<Texture> GetFlags() => HasExtraFlag && RussianFlag is not null ? [.. FlagSprites, RussianFlag] : FlagSprites;

    /// <summary>The flag of a country by its code, in any letters; the first one where there is none.</summary>
    public Texture? GetFlagSprite(string? flag)
    {
        if (string.IsNullOrEmpty(flag)) return FlagSprites.FirstOrDefault();
        string name = flag.ToLowerInvariant();
        if (name == OwnFlagOnly && HasExtraFlag) return RussianFlag;
        return FlagSprites.Find(sprite => sprite.Name == name) ?? FlagSprites.FirstOrDefault();
    }

    /// <summary>For players who are made up, because a drive came without its driver.</summary>
    public string DEBUG_EDITOR_ONLY_GetRandomFlag() => FlagSprites.GetRandomElement()?.Name ?? "";
}
