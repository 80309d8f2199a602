using Korvalo.Engine.Maths;
using Korvalo.Engine.Rendering;
using Korvalo.Engine.Scenes;

namespace Korvalo.Game.Scenery.Surfaces;

/// <summary>Shows one picture of several: posters, graffiti, shop signs.</summary>
public sealed class TextureRandomizer : Component
{
    public Texture[] Textures = [];

    protected override void OnStart()
    {
        if (Textures.Length > 0) Object.Get<MeshDrawable>()?.OwnMaterial?.Texture = Textures[RandomSource.Shared.Whole(0, Textures.Length)];
    }
}
