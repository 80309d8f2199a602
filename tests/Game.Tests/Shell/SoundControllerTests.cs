/*
 * Checks SoundController mostly by what can be heard: the game's output is recorded, and the peak
 * within a stretch of time is compared with the level the clips must add up to. One clip at full
 * strength peaks at Tone * FirstVolume = 0.125. Times for Measure count from _recording.Seconds,
 * read close to the calls in question, and the stretches keep clear of the moments where a sound
 * starts or ends.
 */
using Korvalo.Engine.Audio;
using Korvalo.Engine.UI;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell.Sound;

namespace Korvalo.Game.Tests.Shell;

public sealed class SoundControllerTests : IDisposable
{
    private const float Tone = 0.25f;

    /// <summary>Both sliders stand in the middle until somebody moves them.</summary>
    private const float FirstVolume = 0.5f;

    private readonly TestGame _game = new();
    private readonly SoundController _player;
    private readonly SoundRecording _recording;

    public SoundControllerTests()
    {
        _game.Add(new LevelController());
        _player = _game.Add(new SoundController
        {
            AudioClips = [.. Enumerable.Range(0, 11).Select(_ => MakeTone(0.3f))],
            UiSoundClips = [null, MakeTone(0.1f), MakeTone(0.1f), MakeTone(0.1f), MakeTone(0.1f)],
            SecretCollectibleFoundClip = MakeTone(0.1f),
            MusicTracks = [MakeTone(2f), MakeTone(2f), MakeTone(2f)],
        });
        _recording = _game.World.Sound.Record();
        _game.RunFrames(2);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Decibels are 20 * log10(slider / 100): 50 gives -6.02 and 0.1 gives -60. At 150 the mixer
    /// stops at 0 dB while the stored value keeps the 150. 0.05 counts as silence: stored as 0,
    /// muted, at -80 dB.
    /// </summary>
    [Theory]
    [InlineData(50f, -6.02f, 50f, false)]
    [InlineData(150f, 0f, 150f, false)]
    [InlineData(0.1f, -60f, 0.1f, false)]
    [InlineData(0.05f, -80f, 0f, true)]
    public void SlidersTurnTheMixerAndAreRemembered(float slider, float decibels, float stored, bool isMuted)
    {
        VolumeSliderHelper.OnMusicChanged(slider);
        Assert.Equal(decibels, _player.MusicMixer!.Volume, 0.01f);
        Assert.Equal((stored, isMuted), (SoundController.GetMusicVolume(), SoundController.GetMusicIsMutedFromPlayerPrefs()));

        // Muting shows the slider at 0 but leaves the stored volume, to which unmuting returns. In
        // the last row that is 0, so the mixer stays at -80 dB although the mute flag is cleared.
        _player.MuteMusic(true);
        Assert.Equal((0f, stored), (VolumeSliderHelper.GetMusicValue(), SoundController.GetMusicVolume()));
        _player.MuteMusic(false);
        Assert.Equal(decibels, _player.MusicMixer.Volume, 0.01f);
        Assert.False(SoundController.GetMusicIsMutedFromPlayerPrefs());
    }

    [Fact]
    public void MusicGoesOnFromLevelToLevelAndChangesInTheMenu()
    {
        SoundSource music = _player.Object.GetAllInChildren<SoundSource>().Single(static source => source.IsLooping);
        _player.PlayMenuMusic();
        SoundClip menu = music.Clip!;
        // Only readies the next track; the menu music goes on until PlayGameMusic.
        _player.PrepareGameMusic();
        Assert.Equal((true, menu), (_player.IsGameMusicReady, music.Clip));

        _player.PlayGameMusic();
        SoundClip ride = music.Clip!;
        Assert.NotSame(menu, ride);
        Assert.Equal(0.8f, music.Volume);
        _game.RunSeconds(0.5f);
        _player.PrepareGameMusic();
        _player.PlayGameMusic();
        Assert.Same(ride, music.Clip);
        // A restart would have put the time back to 0; after 0.5 s of play, 0.3 leaves some slack.
        Assert.True(music.Time > 0.3d);

        _player.PlayMenuMusic();
        Assert.Equal((menu, 1f), (music.Clip, music.Volume));
    }

    [Fact]
    public void APieceForAGreatMomentPlaysOnceAndTheMusicStepsBack()
    {
        _player.PlayMenuMusic();
        _game.RunSeconds(0.5f);
        _player.PlayPiece(MakeTone(1f));
        double start = _recording.Seconds;
        // Of the factor 1.316 below, 1 is the piece and 0.316 the music, lowered by about 10 dB:
        // 1.316 * 0.25 * 0.5 = 0.1645. At 3 s the piece of 1 s is over and 0.125 is left.
        _game.RunSeconds(4f);

        // The tones add up: first the quieter music with the piece, then music alone, as loud as before.
        Assert.Equal(1.316f * Tone * FirstVolume, _recording.Measure(start + 0.5d, start + 0.8d).Peak, 0.02f);
        Assert.Equal(Tone * FirstVolume, _recording.Measure(start + 3d, start + 3.5d).Peak, 0.01f);
    }

    [Fact]
    public void TheFinishWaitsForTheMusicOfAGreatMoment()
    {
        _player.WinPiece = MakeTone(3f);
        _player.PlayPiece(MakeTone(1f), isAlone: true);
        // Not played, as the other piece still sounds, nor started right after it: WinPiece lasts
        // 3 s and would be heard 1.5 to 1.9 s in, where the recording must be silent.
        _player.PlayWinPiece();
        _game.RunSeconds(2f);
        double later = _recording.Seconds;
        _player.PlayWinPiece();
        _game.RunSeconds(1f);
        Assert.Equal(0f, _recording.Measure(later - 0.5d, later - 0.1d).Peak);
        Assert.NotEqual(0f, _recording.Measure(later + 0.5d, later + 0.9d).Peak);
    }

    [Fact]
    public void TheFirstPlayerStaysAndASecondGoes()
    {
        SoundController second = _game.Add(new SoundController());
        _game.RunFrames(2);
        Assert.True(second.Object.IsDestroyed);
        Assert.Same(_player, SoundController.Instance);
    }

    [Fact]
    public void EffectsAreHeardWhenTheyAreDue()
    {
        // Silence up to 0.18 s and sound from 0.25 s bracket the start at 0.2 s; the clip of 0.1 s
        // would end at 0.3 s.
        _player.PlayUISound(UISoundType.Button, delay: 0.2f);
        // Finds no clip and logs an error; the sound requested before must still come.
        _player.PlayUiSound(UISoundType.Null);
        Assert.Contains(_game.Errors, static error => error.Contains("Trying to play null clip", StringComparison.Ordinal));
        double start = _recording.Seconds;
        _game.RunSeconds(0.5f);
        Assert.Equal(0f, _recording.Measure(start, start + 0.18d).Peak);
        Assert.Equal(Tone * FirstVolume, _recording.Measure(start + 0.25d, start + 0.28d).Peak, 0.02f);

        // More than there are sources: none cuts another off.
        for (int i = 0; i < 12; i++) SoundControllerWrapper.PlaySFX(SoundType.BoxBreak, volume: 0.1f);
        // The twelve clips together must reach 12 * 0.1 * 0.125 = 0.15, which fails if one is
        // missing.
        start = _recording.Seconds;
        _game.RunSeconds(0.2f);
        Assert.Equal(12f * 0.1f * Tone * FirstVolume, _recording.Measure(start + 0.1d, start + 0.2d).Peak, 0.02f);
        // The clips last 0.3 s, so without this stop at 0.2 s they would still sound at 0.28 s.
        _player.StopAllAudioSources();
        _game.RunSeconds(0.1f);
        Assert.Equal(0f, _recording.Measure(start + 0.28d, start + 0.3d).Peak, 0.001f);
    }

    [Fact]
    public void ButtonsSoundOnceWithinTheirCoolDown()
    {
        var sound = new SFXUI { type = UISoundType.Button, coolDown = 0.3f };
        var button = new Button("Go") { Components = { sound } };
        _game.Scene.Add(new Canvas("test") { Children = { button } });
        button.Press();
        // The press after 0.1 s falls within the 0.3 s and leaves lastPlayTime as it was; the one
        // after 0.4 s sounds again.
        double first = sound.lastPlayTime;
        _game.RunSeconds(0.1f);
        button.Press();
        Assert.Equal(first, sound.lastPlayTime);
        _game.RunSeconds(0.3f);
        button.Press();
        Assert.True(sound.lastPlayTime > first);
    }

    private static SoundClip MakeTone(float seconds)
    {
        var samples = new short[(int)(seconds * SoundRecording.Rate)];
        // A constant level, not a wave, so that the peak is the same in whichever stretch is
        // measured and simultaneous clips simply add up. The cast cuts 8191.75 to 8191, far within
        // the tolerances.
        Array.Fill(samples, (short)(Tone * short.MaxValue));
        return new SoundClip("tone", samples, 1, SoundRecording.Rate);
    }
}
