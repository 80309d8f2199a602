/*
 * Turns the embedded definition into one InputActionSet and offers its maps and actions as typed
 * members. The constructor looks up each action by name and throws if one is absent, so the fields
 * are never null afterwards. Callers go through the Core and UI views: they listen to single
 * actions, as InputManager does, or hand over a receiver, which ActionReceivers ties to the
 * actions by way of Bind. A new action needs an entry in the definition, a field, a lookup, a
 * property of its view, a handler in the interface and a pair in Bind.
 */
using System.Collections;
using Korvalo.Engine.Input;

namespace Korvalo.Game.Shell.Input;

/// <summary>All that keyboards, mice and gamepads can do in the game, by name. What is bound to what stands in InputActions.json.</summary>
public sealed partial class InputActions : IEnumerable<InputAction>, IDisposable
{
    private const string SchemeName = "Default";

    internal readonly InputAction m_Core_Movement;
    internal readonly InputAction m_Core_Rotate;
    internal readonly InputAction m_Core_Jump;
    internal readonly InputAction m_Core_Pause;
    internal readonly InputAction m_Core_Checkpoint;
    internal readonly InputAction m_Core_Restart;
    internal readonly InputAction m_UI_Accept;
    internal readonly InputAction m_UI_Decline;
    internal readonly InputAction m_UI_PageLeft;
    internal readonly InputAction m_UI_PageRight;
    internal readonly InputAction m_UI_Navigation;
    internal readonly InputAction m_UI_SecondaryAction;
    internal readonly InputAction m_UI_BonusAction;
    internal readonly InputAction m_UI_PageLeftSecondary;
    internal readonly InputAction m_UI_PageRightSecondary;
    internal readonly InputAction m_UI_Checkpoint;
    internal readonly InputAction m_UI_Restart;
    /// <summary>
    /// Below zero until DefaultScheme has found its scheme, then the place of that scheme in
    /// controlSchemes.
    /// </summary>
    internal int m_DefaultSchemeIndex = -1;

    private readonly InputActionMap _core;
    private readonly InputActionMap _ui;
    private readonly ActionReceivers<ICoreActions> _coreReceivers;
    private readonly ActionReceivers<IUIActions> _uiReceivers;

    /// <summary>Nothing is enabled at first.</summary>
    /// <exception cref="FormatException">The definition lacks a map or an action.</exception>
    public InputActions(InputSystem input)
    {
        // Comes first, since FindMap searches it.
        asset = new InputActionSet(input, ReadDefinition());
        _core = FindMap("Core");
        m_Core_Movement = Find(_core, "Movement");
        m_Core_Rotate = Find(_core, "Rotate");
        m_Core_Jump = Find(_core, "Jump");
        m_Core_Pause = Find(_core, "Pause");
        m_Core_Checkpoint = Find(_core, "Checkpoint");
        m_Core_Restart = Find(_core, "Restart");
        _ui = FindMap("UI");
        m_UI_Accept = Find(_ui, "Accept");
        m_UI_Decline = Find(_ui, "Decline");
        m_UI_PageLeft = Find(_ui, "PageLeft");
        m_UI_PageRight = Find(_ui, "PageRight");
        m_UI_Navigation = Find(_ui, "Navigation");
        m_UI_SecondaryAction = Find(_ui, "SecondaryAction");
        m_UI_BonusAction = Find(_ui, "BonusAction");
        m_UI_PageLeftSecondary = Find(_ui, "PageLeftSecondary");
        m_UI_PageRightSecondary = Find(_ui, "PageRightSecondary");
        m_UI_Checkpoint = Find(_ui, "Checkpoint");
        m_UI_Restart = Find(_ui, "Restart");
        // The type of the receiver picks the overload of Bind. It runs only when receivers come or
        // go, so the fields it reads are filled by then.
        _coreReceivers = new ActionReceivers<ICoreActions>(Bind);
        _uiReceivers = new ActionReceivers<IUIActions>(Bind);
    }

    /// <summary>
    /// Made by the constructor and ended by Dispose, so whoever takes it from here only borrows it.
    /// </summary>
    public InputActionSet asset { get; }

    /// <summary>Driving a level.</summary>
    public CoreActions Core => new(this);

    /// <summary>Menus, and the pages within a level.</summary>
    public UIActions UI => new(this);

    public BindingMask? bindingMask { get => asset.BindingMask; set => asset.BindingMask = value; }

    public IReadOnlyList<InputDevice>? devices { get => asset.Devices; set => asset.Devices = value; }

    public IReadOnlyList<ControlScheme> controlSchemes => asset.ControlSchemes;

    public IReadOnlyList<InputBinding> bindings => asset.Bindings;

    public ControlScheme DefaultScheme
    {
        get
        {
            // Searches only until the place is known. With "Default" in second place, i = 0
            // doesn't match, i = 1 sets the index to 1, and the condition ends the loop; later
            // reads skip it. Without a scheme of that name, i runs past the last entry and the
            // indexer throws.
            for (int i = 0; m_DefaultSchemeIndex < 0; i++)
            {
                if (controlSchemes[i].Name == SchemeName) m_DefaultSchemeIndex = i;
            }

            return controlSchemes[m_DefaultSchemeIndex];
        }
    }

    public bool Contains(InputAction action) => asset.Contains(action);

    public IEnumerator<InputAction> GetEnumerator() => asset.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public void Enable() => asset.Enable();

    public void Disable() => asset.Disable();

    /// <param name="actionNameOrId">A name, "map/name" or an identifier.</param>
    public InputAction? FindAction(string actionNameOrId, bool throwIfNotFound = false)
    {
        // Checkpoint and Restart stand in both maps, so only the form with the map, such as
        // "UI/Restart", says which one is meant.
        InputAction? action = asset.FindAction(actionNameOrId);
        if (action is null && throwIfNotFound) throw new ArgumentException($"There is no input action \"{actionNameOrId}\".", nameof(actionNameOrId));
        return action;
    }

    /// <summary>The first binding that matches, as its place among those of its action, or -1.</summary>
    public int FindBinding(BindingMask mask, out InputAction? action) => asset.FindBinding(mask, out action);

    public void Dispose() => asset.Dispose();

    /// <summary>
    /// The definition has to be embedded under exactly this name, with no namespace in front.
    /// Otherwise the stream is null and the StreamReader throws ArgumentNullException.
    /// </summary>
    private static string ReadDefinition()
    {
        using Stream stream = typeof(InputActions).Assembly.GetManifestResourceStream("InputActions.json")!;
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }

    /// <summary>
    /// Searches one map only, which keeps the Restart of a ride apart from that of the menus.
    /// </summary>
    private static InputAction Find(InputActionMap map, string name) =>
        map.FindAction(name) ?? throw new FormatException($"The input actions have no \"{name}\" in \"{map.Name}\".");

    private InputActionMap FindMap(string name) =>
        asset.FindMap(name) ?? throw new FormatException($"The input actions have no map \"{name}\".");

    /// <summary>
    /// Makes new delegates at each call. Detaching works all the same, because delegates of the
    /// same object and method are equal, so -= finds what an earlier call attached.
    /// </summary>
    private (InputAction Action, Action<InputActionNews> Handler)[] Bind(ICoreActions receiver) =>
    [
        (m_Core_Movement, receiver.OnMovement),
        (m_Core_Rotate, receiver.OnRotate),
        (m_Core_Jump, receiver.OnJump),
        (m_Core_Pause, receiver.OnPause),
        (m_Core_Checkpoint, receiver.OnCheckpoint),
        (m_Core_Restart, receiver.OnRestart),
    ];

    /// <summary>
    /// A class that implements both interfaces with a single public OnCheckpoint or OnRestart, and
    /// is added to both, hears the actions of both maps in it.
    /// </summary>
    private (InputAction Action, Action<InputActionNews> Handler)[] Bind(IUIActions receiver) =>
    [
        (m_UI_Accept, receiver.OnAccept),
        (m_UI_Decline, receiver.OnDecline),
        (m_UI_PageLeft, receiver.OnPageLeft),
        (m_UI_PageRight, receiver.OnPageRight),
        (m_UI_Navigation, receiver.OnNavigation),
        (m_UI_SecondaryAction, receiver.OnSecondaryAction),
        (m_UI_BonusAction, receiver.OnBonusAction),
        (m_UI_PageLeftSecondary, receiver.OnPageLeftSecondary),
        (m_UI_PageRightSecondary, receiver.OnPageRightSecondary),
        (m_UI_Checkpoint, receiver.OnCheckpoint),
        (m_UI_Restart, receiver.OnRestart),
    ];

    /// <summary>Hears of all that happens to the actions of one map.</summary>
    public interface ICoreActions
    {
        /// <summary>
        /// Comes when the action starts, is performed and is cancelled, as do the handlers after
        /// it, so a receiver that wants only one of these has to tell them apart.
        /// </summary>
        void OnMovement(InputActionNews news);

        void OnRotate(InputActionNews news);

        void OnJump(InputActionNews news);

        void OnPause(InputActionNews news);

        void OnCheckpoint(InputActionNews news);

        void OnRestart(InputActionNews news);
    }

    /// <summary>Hears of all that happens to the actions of one map.</summary>
    public interface IUIActions
    {
        void OnAccept(InputActionNews news);

        void OnDecline(InputActionNews news);

        void OnPageLeft(InputActionNews news);

        void OnPageRight(InputActionNews news);

        void OnNavigation(InputActionNews news);

        void OnSecondaryAction(InputActionNews news);

        void OnBonusAction(InputActionNews news);

        void OnPageLeftSecondary(InputActionNews news);

        void OnPageRightSecondary(InputActionNews news);

        void OnCheckpoint(InputActionNews news);

        void OnRestart(InputActionNews news);
    }
}
