using System.Numerics;
using Korvalo.Engine.Content;
using Korvalo.Game.Scenery.Lands;

namespace Korvalo.Forge.Levels.Lands;

/// <summary>Things of one kind behind the way: how far behind it they stand, how far from one to the next, how large, and how high above the land.</summary>
internal sealed record ThingRow(string Model, float Near, float Far, float Least, float Most, float Size, float Up = 0f)
{
    public LandRow Create(LevelDraft draft) => new()
    {
        Things = [draft.Assets.Load<Template>($"models/{Model}.glb")], Away = new Vector2(Near, Far), Distance = new Vector2(Least, Most), Size = new Vector2(Size), Up = Up,
    };
}
