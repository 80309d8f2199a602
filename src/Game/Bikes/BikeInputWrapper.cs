using Korvalo.Engine.Maths;
using Korvalo.Game.Levels;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Bikes;

/// <summary>
/// What the player presses, for the bike: on the screen, on a keyboard or on a gamepad, whichever it is. Challenges hold the gas
/// down here, swap the flips or shuffle all controls.
/// </summary>
public static class BikeInputWrapper
{
    /// <summary>An axis counts as pressed beyond this.</summary>
    private const float PressedFrom = 0.5f;

    /// <summary>Seconds for which a shuffle that was switched off is remembered, so that a restart doesn't change it.</summary>
    private const float ShuffleMemory = 2f;

    private static readonly InputType[] Unshuffled = Enum.GetValues<InputType>();

    private static bool _isForceGasDownEnabled;
    private static bool _isFlipFlipEnabled;
    private static bool _areControlsShuffled;
    private static InputType[] _controlsSuffleMapping = Unshuffled;
    private static double _lastShuffleDisabledTime = -1000d;

    static BikeInputWrapper() => GameWorld.Entered += ResetStatics;

    /// <summary>The player has jumped, which begins a run that waits for the first input.</summary>
    public static bool HasJumped { get; set; }

    public static bool IsShuffleActive => _areControlsShuffled;

    private static LevelController? Run => LevelController.Instance;

    /// <summary>The buttons on the screen, while there are any.</summary>
    public static IBikeButtons? Display { get; set; }

    private static float Move => InputManager.Instance?.MoveInput ?? 0f;

    private static float Rotate => InputManager.Instance?.RotateInput ?? 0f;

    private static bool GasInput => Display is { IsGasDown: true } || Move > PressedFrom;

    private static bool BrakeInput => Display is { IsBrakeDown: true } || Move < -PressedFrom;

    private static bool FlipForwardInput => Display is { IsFlipForwardDown: true } || Rotate > PressedFrom;

    private static bool FlipBackwardInput => Display is { IsFlipBackwardDown: true } || Rotate < -PressedFrom;

    private static bool JumpInput => Display is { IsJumpDown: true };

    private static bool IsEditingButtonLayout => Run is { IsEditUIModeOn: true };

    private static bool IsGameOver => Run is { IsVersusLevel: true, GameState: GameState.GameOver };

    private static bool IsForceGasDownEnabled => _isForceGasDownEnabled && Run is { IsGameRunning: true };

    public static bool IsPressingGas()
    {
        if (IsEditingButtonLayout || IsGameOver) return false;
        if (IsForceGasDownEnabled) return true;
        return _areControlsShuffled ? GetShuffled(InputType.Gas) : GasInput;
    }

    /// <summary>Beyond the goal the bike brakes by itself.</summary>
    public static bool IsPressingBrake()
    {
        if (IsEditingButtonLayout) return false;
        if (Run is { IsGoalReached: true }) return true;
        if (IsGameOver || IsForceGasDownEnabled) return false;
        return _areControlsShuffled ? GetShuffled(InputType.Brake) : BrakeInput;
    }

    public static bool GetIsPressingFlipForward()
    {
        if (IsEditingButtonLayout || IsGameOver) return false;
        if (_isFlipFlipEnabled) return FlipBackwardInput;
        return _areControlsShuffled ? GetShuffled(InputType.FlipForward) : FlipForwardInput;
    }

    public static bool GetIsPressingFlipBackward()
    {
        if (IsEditingButtonLayout || IsGameOver) return false;
        if (_isFlipFlipEnabled) return FlipForwardInput;
        return _areControlsShuffled ? GetShuffled(InputType.FlipBackward) : FlipBackwardInput;
    }

    public static bool GetIsPressingFlip() => !IsGameOver && (GetIsPressingFlipBackward() || GetIsPressingFlipForward());

    /// <summary>Answers each press once.</summary>
    public static bool GetIsPressingJump()
    {
        if (IsEditingButtonLayout || IsGameOver) return false;
        bool isPressing = _areControlsShuffled ? GetShuffled(InputType.Jump) && Display is { } display && display.TryConsumeJump() : JumpInput;
        if (isPressing) HasJumped = true;
        return isPressing;
    }

    /// <summary>Jumps don't count.</summary>
    public static bool IsAnyInputDown() => IsPressingGas() || IsPressingBrake() || GetIsPressingFlipForward() || GetIsPressingFlipBackward();

    /// <summary>For each control the one that does its work while they are shuffled.</summary>
    public static int[] GetShuffleMappingCopy() => Array.ConvertAll(_controlsSuffleMapping, static type => (int)type);

    /// <summary>Full gas for the whole run.</summary>
    public static void ToggleForceGasDown(bool enabled) => _isForceGasDownEnabled = enabled;

    /// <summary>Flips the wrong way round.</summary>
    public static void ToggleFlipFlip(bool enabled) => _isFlipFlipEnabled = enabled;

    /// <param name="reshuffleOnRestart">Shuffles anew even if the last shuffle has only just ended.</param>
    public static void ToggleControlsShuffle(bool enabled, bool reshuffleOnRestart)
    {
        _areControlsShuffled = enabled;
        if (Display is { } display) display.areControlsSuffled = enabled;
        double now = GameWorld.Current.Clock.Time;
        if (!enabled) _lastShuffleDisabledTime = now;
        else if (reshuffleOnRestart || now - _lastShuffleDisabledTime >= ShuffleMemory) Shuffle();
    }

    /// <summary>For a game that begins anew.</summary>
    private static void ResetStatics()
    {
        Display = null;
        HasJumped = _isForceGasDownEnabled = _isFlipFlipEnabled = _areControlsShuffled = false;
        _controlsSuffleMapping = Unshuffled;
        _lastShuffleDisabledTime = -1000d;
    }

    private static bool GetShuffled(InputType action) => GetInput(_controlsSuffleMapping[(int)action]);

    /// <summary>Opposite keys held together both count here.</summary>
    private static bool GetInput(InputType control)
    {
        IBikeButtons? display = Display;
        InputManager? input = InputManager.Instance;
        return control switch
        {
            InputType.Gas => display is { IsGasDown: true } || input is { MovePositiveRaw: true },
            InputType.Brake => display is { IsBrakeDown: true } || input is { MoveNegativeRaw: true },
            InputType.FlipForward => display is { IsFlipForwardDown: true } || input is { RotatePositiveRaw: true },
            InputType.FlipBackward => display is { IsFlipBackwardDown: true } || input is { RotateNegativeRaw: true },
            InputType.Jump => JumpInput,
            _ => throw new NotImplementedException($"The bike has no control {control}."),
        };
    }

    /// <summary>At least two controls change places.</summary>
    private static void Shuffle()
    {
        InputType[] mapping = [.. Unshuffled];
        do Array.Sort(Array.ConvertAll(mapping, static _ => RandomSource.Shared.Fraction()), mapping);
        while (mapping.AsSpan().SequenceEqual(Unshuffled));
        _controlsSuffleMapping = mapping;
    }

    /// <summary>The bike's controls.</summary>
    public enum InputType
    {
        Gas = 0,
        Brake = 1,
        FlipForward = 2,
        FlipBackward = 3,
        Jump = 4,
    }
}
