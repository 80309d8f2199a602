using Korvalo.Engine.Audio;
using Korvalo.Engine.Maths;

namespace Korvalo.Game.Shell.Sound;

public partial class SoundController
{
    private const int MenuTrack = 0;
    private const int None = -1;

    private SoundSource _musicSource = null!;
    private int _currentlyPlayingTrack = None;
    private int _preparedGameTrack = None;
    private bool _isPlayingInGameTrack;

    /// <summary>That of the menu first, then those for riding, of which each visit to the levels has one.</summary>
    public SoundClip[] MusicTracks = [];

    /// <summary>How loud music is under a ride, 0 to 1.</summary>
    public float GameMusicVolume = 0.8f;

    /// <summary>The track that was picked for the coming level can be played, or never will be.</summary>
    public bool IsGameMusicReady =>
        _preparedGameTrack == None || MusicTracks[_preparedGameTrack].State is ClipState.Loaded or ClipState.Failed;

    public void PlayMenuMusic() => PlayMusic(MenuTrack);

    /// <summary>A track that plays already goes on.</summary>
    public void PlayMusic(int track)
    {
        if (track == _currentlyPlayingTrack || track >= MusicTracks.Length) return;
        int previous = _currentlyPlayingTrack;
        _isPlayingInGameTrack = false;
        StartTrack(track, track == 1 ? GameMusicVolume : 1f);
        UnloadGameTrack(previous);
    }

    public void PlayGameMusic() => PlayRandomInGameMusic();

    /// <summary>Goes on through restarts and further levels, until the player is back in the menu.</summary>
    public void PlayRandomInGameMusic()
    {
        PrepareGameMusic();
        if (_isPlayingInGameTrack || _preparedGameTrack == None) return;
        _isPlayingInGameTrack = true;
        StartTrack(_preparedGameTrack, GameMusicVolume);
    }

    /// <summary>Picks the track for the coming level and reads it beside the game.</summary>
    public void PrepareGameMusic()
    {
        if (_isPlayingInGameTrack || _preparedGameTrack != None || MusicTracks.Length < 2) return;
        _preparedGameTrack = RandomSource.Shared.Whole(1, MusicTracks.Length);
        MusicTracks[_preparedGameTrack].LoadInBackground();
    }

    /// <summary>Gives back the memory of a track for riding. That of the menu stays.</summary>
    public void UnloadGameTrack(int track)
    {
        if (track <= MenuTrack) return;
        MusicTracks[track].Unload();
        if (track == _preparedGameTrack) _preparedGameTrack = None;
    }

    private void StartTrack(int track, float volume)
    {
        _currentlyPlayingTrack = track;
        _musicSource.Volume = volume;
        _musicSource.Clip = MusicTracks[track];
        _musicSource.Play();
    }
}
