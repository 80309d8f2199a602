/*
 * Checks the AudioManager's effects, loops, volumes and music changes against the world's mixer
 * and the sound sources below the manager. Make and MakeClip build the presets around a silent
 * clip of two seconds, and the expected lengths are worked out from it. Time passes only when a
 * test runs the game, so the gaps between calls decide what is allowed to sound.
 */
using Korvalo.Engine.Audio;
using Korvalo.Game.Shell.Sound.Presets;

namespace Korvalo.Game.Tests.Shell;

public sealed class AudioManagerTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly AudioManager _sounds;

    public AudioManagerTests() => _sounds = _game.Add(new AudioManager());

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ASoundRestsBeforeItIsHeardAgainWhateverTheGamesClockDoes()
    {
        // Half pitch stretches the two seconds to four, which is the length PlaySFX returns. It
        // returns 0 when the sound is refused.
        AudioDataSFX sound = Make(new() { Pitch = 0.5f, MinInterval = 0.5f });
        // With the clock stopped, the pause of 0.5 seconds must still run out: 0.3 seconds is too
        // soon, 0.6 is enough.
        _game.World.Clock.Scale = 0f;
        Assert.Equal(4f, _sounds.PlaySFX(sound), 0.01f);
        _game.RunSeconds(0.3f);
        Assert.Equal(0f, _sounds.PlaySFX(sound));
        _game.RunSeconds(0.3f);
        Assert.Equal(4f, _sounds.PlaySFX(sound), 0.01f);
    }

    [Fact]
    public void LoopsRunUntilTheyAreStoppedAndAreNeverNumberedLikeNone()
    {
        AudioDataSFX sound = Make(new() { MinInterval = 0.1f });
        int first = _sounds.PlaySFXLoop(sound);
        // Comes within the 0.1 second pause, so no loop starts and the number is 0. Real loops
        // therefore need numbers other than 0.
        int blocked = _sounds.PlaySFXLoop(sound);
        _game.RunSeconds(5f);
        int second = _sounds.PlaySFXLoop(sound);
        Assert.Equal(2, _sounds.Object.GetAllInChildren<SoundSource>().Count(static source => source is { IsPlaying: true, IsLooping: true }));
        _sounds.StopSFXLoop(first);
        Assert.Single(_sounds.Object.GetAllInChildren<SoundSource>(), static source => source.IsPlaying);
        Assert.Equal((0, true), (blocked, first != 0 && second != 0 && first != second));
    }

    /// <summary>
    /// Decibels are 20 times the base-10 logarithm, so 0.5 gives -6.02. The formula would give
    /// about -66 for 0.0005, but so small a volume is put at the floor of -80.
    /// </summary>
    [Theory]
    [InlineData(0.0005f, -80f)]
    [InlineData(0.5f, -6.02f)]
    public void VolumesBecomeDecibelsAndComeBackAfterSilence(float volume, float decibels)
    {
        _sounds.SetMusicVolume(volume);
        _sounds.SetMuteAll(true);
        Assert.Equal(-80f, _game.World.Sound.Mixer.Get("MusicVolume"));
        _sounds.SetMuteAll(false);
        Assert.Equal(decibels, _game.World.Sound.Mixer.Get("MusicVolume")!.Value, 0.01f);
    }

    [Fact]
    public void TheNewPieceFadesInWhenTheOldOneIsGone()
    {
        var menu = new AudioDataMusic { Clip = MakeClip() };
        var ride = new AudioDataMusic { MusicType = AudioDataMusic.Type.Game, Clip = MakeClip() };
        _sounds.musicData = [menu, ride];
        _sounds.PlayMusic(AudioDataMusic.Type.Menu, AudioManager.MusicFadeType.Instant);
        _sounds.PlayMusic(AudioDataMusic.Type.Game, AudioManager.MusicFadeType.FadeOutIn);
        // After 0.9 seconds the old piece is still fading out. At 2.2 seconds the new one has
        // faded in to -3.1 decibels, a linear level of 0.7.
        _game.RunSeconds(0.9f);
        SoundSource source = _sounds.Object.GetInChildren<SoundSource>()!;
        Assert.Same(menu.Clip, source.Clip);
        _game.RunSeconds(1.3f);
        Assert.Same(ride.Clip, source.Clip);
        Assert.Equal(-3.1f, _game.World.Sound.Mixer.Get("MusicVolume")!.Value, 0.01f);
    }

    private static AudioDataSFX Make(AudioDataSFX.Data data) => new() { clips = [MakeClip()], audioData = data };

    private static SoundClip MakeClip() => new("two seconds", new short[2 * 44100], 1, 44100);
}
