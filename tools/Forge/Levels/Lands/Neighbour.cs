using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>Who or what lives in the water behind the track, and looks at it.</summary>
/// <param name="Count">In 100 metres of the track.</param>
/// <param name="Near">Metres that they keep from the track.</param>
internal sealed record Neighbour(string Model, float Count, float Size, LandFooting Footing = LandFooting.Afloat, float Near = 7f)
{
    public LandCrop Create(LevelDraft draft) => new()
    {
        Thing = draft.Assets.Load<Template>($"models/{Model}.glb"), Count = Count, Away = new Vector2(Near, Near + 60f),
        Size = new Vector2(0.8f, 1.25f) * Size, Clearings = -1f, Footing = Footing, FacesTrack = true,
    };
}
