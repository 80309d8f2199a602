using Korvalo.Engine.Audio;
using Korvalo.Engine.Physics;
using Korvalo.Game.Levels.Triggers;
using Korvalo.Game.Shell;

namespace Korvalo.Forge.Levels.Sections;

/// <summary>What a thing sings when a bike comes to it.</summary>
internal static class Note
{
    /// <param name="steps">Half tones from the recorded note.</param>
    public static DEPRECATED_SimpleSFX Create(LevelDraft draft, string sound, int steps) => new()
    {
        layerMask = LayerMask.Of(Layers.Bike), clip = draft.Assets.Load<SoundClip>(sound), onlyOnce = true, pitch = MathF.Pow(2f, steps / 12f), maxDistance = 80f,
    };
}
