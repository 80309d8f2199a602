/*
 * Gives particular sounds their own methods, so that callers need no clip or index. Each method
 * picks a clip from a field, from a list by position or from AudioClips by number, and passes it
 * to PlayOneSfxClip, which plays it on the next of the shared effect sources or, with a delay,
 * later through a tween. An empty field or a position past the end of a list arrives there as
 * null, which logs an error and plays nothing.
 */
using Korvalo.Engine.Audio;

namespace Korvalo.Game.Shell.Sound;

public partial class SoundController
{
    /// <summary>All of them together greet who reaches the goal.</summary>
    public SoundClip?[] GoalReachedClips = [];

    /// <summary>The beep of each second, and the last one.</summary>
    public SoundClip?[] CountdownClips = [];

    /// <summary>In the order of <see cref="UISoundType"/>.</summary>
    public SoundClip?[] UiSoundClips = [];

    public SoundClip? SecretCollectibleFoundClip;
    public SoundClip? UpgradeBikeClip;
    public SoundClip? whooshClip;
    public SoundClip? UpgradeClip;
    public SoundClip? recieveRewardClip;
    public SoundClip? trickMultiplierClip;
    public SoundClip? trickOverClip;
    public SoundClip? coinChangeSound;
    public SoundClip? gemChangeSound;
    public SoundClip? partChangeSound;
    public SoundClip? trackFinish;
    public SoundClip? trackFault;
    public SoundClip? starGot;
    public SoundClip? trackNewRecord;
    public SoundClip? challengeComplete;
    public SoundClip? canisterCollected;
    public SoundClip? waterSplash;
    public SoundClip? levelUp;
    public SoundClip? experienceUp;
    public SoundClip? equipCosmetic;
    public SoundClip? trackSelected;
    public SoundClip? totalExperience;

    /// <summary>
    /// The enum's number is the position: ReceiveCoins is 2 and takes the third clip.
    /// ElementAtOrDefault keeps a list that is too short from throwing.
    /// </summary>
    public void PlayUiSound(UISoundType clip) => PlayOneSfxClip(UiSoundClips.ElementAtOrDefault((int)clip));

    /// <summary>
    /// Volume and pitch change places here: callers give volume first, PlayOneSfxClip takes pitch
    /// first. Both are floats, so the compiler wouldn't notice a mix-up.
    /// </summary>
    public void PlayUISound(UISoundType type, float volume = 1f, float pitch = 1f, float delay = 0f) =>
        PlayOneSfxClip(UiSoundClips.ElementAtOrDefault((int)type), pitch, volume, delay);

    /// <summary>
    /// Coins and parts have their own sounds; any other currency gets that of gems, so a new one
    /// needs a case here and in PlayResourceChangeSound to sound different.
    /// </summary>
    public void PlayReceiveCurrencySound(Currency currency) => PlayUiSound(currency switch
    {
        Currency.Coins => UISoundType.ReceiveCoins,
        Currency.BikeParts => UISoundType.ReceiveParts,
        _ => UISoundType.ReceiveGems,
    });

    /// <summary>
    /// The numbers from here to PlayChainLinkFenceSound are positions in AudioClips and don't
    /// follow those of SoundType: an explosion is 1 here but 0 there. Reordering the list changes
    /// what these shortcuts play.
    /// </summary>
    public void PlayBoxShatterSound(float volume = 1f, float pitch = 1f, float delay = 0f) => PlayOneSfxClip(0, pitch, volume, delay);

    public void PlayExplosionSound(float volume = 1f, float pitch = 1f, float delay = 0f) => PlayOneSfxClip(1, pitch, volume, delay);

    public void PlayCheckpointSound() => PlayOneSfxClip(2);

    public void PlayGunSound() => PlayOneSfxClip(3);

    public void PlayImpactSound() => PlayOneSfxClip(4);

    /// <summary>
    /// Takes pitch before volume, unlike the break sounds around it, so positional arguments can't
    /// be copied from one to the other.
    /// </summary>
    public void PlayThumpSound(float pitch = 1f, float volume = 1f, float delay = 0f) => PlayOneSfxClip(5, pitch, volume, delay);

    public void PlayPlankBreakSound(float volume = 1f, float pitch = 1f, float delay = 0f) => PlayOneSfxClip(6, pitch, volume, delay);

    public void PlayGlassBreakSound(float volume = 1f, float pitch = 1f, float delay = 0f) => PlayOneSfxClip(7, pitch, volume, delay);

    public void PlayUrnBreakSound(float volume = 1f, float pitch = 1f, float delay = 0f) => PlayOneSfxClip(8, pitch, volume, delay);

    public void PlayFireworkSound(float volume = 1f, float pitch = 1f, float delay = 0f) => PlayOneSfxClip(9, pitch, volume, delay);

    public void PlayChainLinkFenceSound(float volume = 1f, float pitch = 1f, float delay = 0f) => PlayOneSfxClip(10, pitch, volume, delay);

    public void PlayUpgradeBikeSound() => PlayOneSfxClip(UpgradeBikeClip);

    public void PlayUpgradeSound() => PlayOneSfxClip(UpgradeClip);

    public void PlayWhooshSound() => PlayOneSfxClip(whooshClip);

    public void PlayRecieveRewardSound(float pitch = 1f, float volume = 1f, float delay = 0f) =>
        PlayOneSfxClip(recieveRewardClip, pitch, volume, delay);

    public void PlayTrickMultiplierSound(float pitch = 1f) => PlayOneSfxClip(trickMultiplierClip, pitch);

    public void PlayTrickOverSound() => PlayOneSfxClip(trickOverClip);

    /// <summary>For each step of a counter that runs up or down.</summary>
    public void PlayResourceChangeSound(float pitch, Currency currency) => PlayOneSfxClip(currency switch
    {
        Currency.Coins => coinChangeSound,
        Currency.BikeParts => partChangeSound,
        _ => gemChangeSound,
    }, pitch);

    public void PlayTrackFinishSound(float pitch = 1f) => PlayOneSfxClip(trackFinish, pitch);

    public void PlayTrackFaultSound(float pitch = 1f) => PlayOneSfxClip(trackFault, pitch);

    public void PlayStarGotSound(float pitch = 1f) => PlayOneSfxClip(starGot, pitch);

    public void PlayTrackNewRecordSound(float pitch = 1f) => PlayOneSfxClip(trackNewRecord, pitch);

    public void PlayChallengeCompletedSound(float pitch = 1f) => PlayOneSfxClip(challengeComplete, pitch);

    public void PlayCanisterCollectedSound(float pitch = 1f) => PlayOneSfxClip(canisterCollected, pitch);

    public void PlayWaterSplashSound(float pitch = 1f) => PlayOneSfxClip(waterSplash, pitch);

    public void PlayLevelUpSound(float pitch = 1f) => PlayOneSfxClip(levelUp, pitch);

    public void PlayExperienceUpSound(float pitch = 1f) => PlayOneSfxClip(experienceUp, pitch);

    public void PlayEquipCosmeticSound(float pitch = 1f) => PlayOneSfxClip(equipCosmetic, pitch);

    public void PlayTrackSelectedSound(float pitch = 1f) => PlayOneSfxClip(trackSelected, pitch);

    public void PlayTotalExperienceSound(float pitch = 1f) => PlayOneSfxClip(totalExperience, pitch);

    public void PlaySecretCollectibleCollectedSound() => PlayOneSfxClip(SecretCollectibleFoundClip);

    /// <summary>
    /// Position 0 is the beep of an ordinary second, position 1 the final one.
    /// </summary>
    public void PlayCountdownBeep(bool isFinalBeep) => PlayOneSfxClip(CountdownClips.ElementAtOrDefault(isFinalBeep ? 1 : 0));

    public void PlayGoalReached()
    {
        // Each clip that plays moves on to the next of ten sources, so up to ten sound together
        // without sharing one; an eleventh would share the source of the first. A null entry logs
        // an error and the rest still play.
        foreach (SoundClip? clip in GoalReachedClips) PlayOneSfxClip(clip);
    }
}
