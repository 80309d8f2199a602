using Korvalo.Engine.Audio;
using Korvalo.Engine.Physics;
using Korvalo.Engine.Scenes;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Levels.Triggers;

/// <summary>Plays a short piece of music for a great moment. All other music is silent meanwhile.</summary>
public sealed class Trigger_Piece : Component, ITrigger
{
    public SoundClip? piece;

    public void Triggered(Collider? other, Triggerable.ActivationType activationType) => SoundController.Instance?.PlayPiece(piece, isAlone: true);

    public void OnCheckpoint(bool resetOnCheckpoint)
    {
    }
}
