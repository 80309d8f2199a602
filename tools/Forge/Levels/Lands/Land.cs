using Korvalo.Forge.Rides;
using Korvalo.Game.Data;
using Korvalo.Game.Scenery.Lands;
using Korvalo.Game.Scenery.Ramps;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>
/// What a theme makes of a finished draft: the ground that was drawn, and all that stands around it. One class for each theme, found by
/// itself. Everything is added to the draft as ordinary components, for people to change in the level's file.
/// </summary>
public abstract class Land
{
    /// <summary>Metres on both sides of the route that wheels need.</summary>
    public const float HalfWidth = 1.8f;

    public abstract Theme Theme { get; }

    /// <summary>The file in content/data/colours for levels without a look of their own.</summary>
    public abstract string Colours { get; }

    /// <summary>The only looks of its theme that it is for; without any it is for all others.</summary>
    public virtual IReadOnlyList<string> Looks => [];

    /// <summary>The theme whose dust wheels raise here.</summary>
    public virtual Theme Dust => Theme;

    /// <summary>What ramps and bridges are made of here.</summary>
    public virtual RampLook Ramps { get; } = new(
        RampData.RampMaterial.Wood, RampData.PlankMaterial.Wood, RampData.BorderMaterial.Wood, RampData.SupportStandMaterial.Wood);

    /// <summary>The boards of what moves: a template or model of 3.66 x 6 m with its upper side at its origin.</summary>
    public virtual string Deck => "models/platform_wood.glb";

    /// <summary>A piece that bridges are made of which don't hang: it repeats, with its upper side at its origin. None makes them of planks.</summary>
    public virtual string Bridge => "";

    /// <summary>What solid blocks look like: a model that goes 1 m ahead and down from its near upper edge. None makes them of the ramps' materials.</summary>
    public virtual string Block => "";

    /// <summary>
    /// Builds every piece of <see cref="LevelDraft.Ground"/>, open between the pieces. Wheels must feel the drawn line to the
    /// centimetre over the whole of <see cref="HalfWidth"/>.
    /// </summary>
    public void LayGround(LevelDraft draft) => Ridge.LayGround(draft);

    /// <summary>How a piece of ground looks. Its line and colours are added.</summary>
    public abstract TrackLand CreateGround(LevelDraft draft);

    /// <summary>What carries a piece of ground or hangs at its side, as houses do.</summary>
    public virtual IEnumerable<TrackPart> CreateCarriers(LevelDraft draft) => [];

    /// <summary>The same for one piece, in lands that don't carry all alike.</summary>
    public virtual IEnumerable<TrackPart> CreateCarriers(LevelDraft draft, TrackProfile ground) => CreateCarriers(draft);

    /// <summary>
    /// Adds the surroundings: depth, props, pits' water, weather and light. Nothing solid may reach the route, and nothing may hide it from
    /// the camera.
    /// </summary>
    public abstract void Dress(LevelDraft draft);

    /// <summary>That of a theme and look; those without one of their own look like the mountains.</summary>
    public static Land Of(Theme theme, string look = "")
    {
        List<Land> all = [.. typeof(Land).Assembly.GetTypes()
            .Where(static type => type.IsSubclassOf(typeof(Land)) && !type.IsAbstract)
            .Select(static type => (Land)Activator.CreateInstance(type)!)];
        return all.Find(land => land.Theme == theme && land.Looks.Contains(look))
            ?? all.Find(land => land.Theme == theme && land.Looks.Count == 0) ?? all.First(static land => land.Theme == Theme.Forest);
    }
}
