using Korvalo.Engine.Content;
using Korvalo.Engine.Diagnostics;
using Korvalo.Engine.UI;
using Korvalo.Game.Data.Saving;
using Korvalo.Game.Screens.Rewards;
using Korvalo.Game.Shell;
using Korvalo.Game.Shell.Input;

namespace Korvalo.Game.Screens.Framework;

/// <summary>
/// Opens and closes all popups. It does what it is asked one request after another, each when the one before it has come to its end.
/// A popup that opens over another hides it until it is closed itself.
/// </summary>
public partial class PopupController : Singleton<PopupController>
{
    /// <summary>Popups lie over all screens, and below the cursor.</summary>
    private const int SortingOrder = 400;

    /// <summary>The panels that popups can hold. Of two for one kind the first counts.</summary>
    [NotStored]
    public List<CustomContentSettings> customContents = CustomContents.Make();

    /// <summary>The last one is on top, and the only one that is seen.</summary>
    private readonly List<GenericPopupUI> _stack = [];

    private readonly Queue<IPopupControllerRequest> _requests = [];
    private readonly Stack<GenericPopupUI> _pool = [];
    private readonly Canvas _canvas = new("popups") { SortingOrder = SortingOrder };
    private readonly LayoutBox _box = new();
    private InputManager? _input;

    /// <summary>Where the player was before the first popup opened.</summary>
    private UIElement? _selectedBefore;

    /// <summary>How much of the screens below can be seen, from 1 to 0, while a popup shows the world instead of them.</summary>
    public Action<float>? ScreensFaded { get; set; }

    private GenericPopupUI? Top => _stack.Count > 0 ? _stack[^1] : null;

    /// <summary>What has the focus on the screens, or gets it back once the popups over them are closed.</summary>
    internal static UIElement? SelectedOnScreen => Instance is { } popups && popups.IsAnyOpen() ? popups._selectedBefore : GameWorld.Current.UI.Selected;

    /// <summary>Also while one is about to open or to close.</summary>
    public bool IsAnyOpen() => _stack.Count > 0;

    /// <summary>Gives the focus to something on a screen. Below a popup it has to wait until that is closed.</summary>
    public static void SelectOnScreen(UIElement element)
    {
        if (Instance is { } popups && popups.IsAnyOpen()) popups._selectedBefore = element;
        else element.World?.UI.Select(element);
    }

    /// <summary>Whether the uppermost popup holds that kind of content.</summary>
    public bool IsOpen(CustomContentType type) => Top?.CustomContentSettings?.Type == type;

    /// <summary>Whether there is such a panel. What would open one that doesn't exist isn't shown.</summary>
    public bool Has(CustomContentType type) => customContents.Exists(settings => settings.Type == type);

    public void EnqueueRequest(IPopupControllerRequest request)
    {
        _requests.Enqueue(request);
        ProcessNextRequest();
    }

    public void EnqueueRequest(Confirmable confirmable) => EnqueueRequest(new OpenConfirmableRequest(confirmable));

    /// <param name="overrideTitle">Takes the place of the usual title, unless it is empty.</param>
    /// <param name="onContentCreated">Fills the content, before it is seen.</param>
    public void EnqueueRequest(CustomContentType type, string? overrideTitle = null, Action<object>? onContentCreated = null) =>
        EnqueueRequest(new OpenCustomContentRequest(type, overrideTitle, onContentCreated));

    public void EnqueueRequestCloseTop(bool instantClose, bool fromCustomContent) =>
        EnqueueRequest(new CloseTopRequest(instantClose, fromCustomContent));

    public void EnqueueRequestCloseAll(bool fromCustomContent) => EnqueueRequest(new CloseAllRequest(fromCustomContent));

    protected override void OnWake()
    {
        base.OnWake();
        if (Instance != this) return;
        _canvas.Children.Add(_box);
        Object.Children.Add(_canvas);
        LocalDataManager.ShopNeeded += OfferShop;
        VirtualCursorController.PointedAt.Add(IsAnyOpen);
    }

    protected override void OnStart()
    {
        _input = InputManager.Instance;
        _input?.Decline += OnDecline;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _input?.Decline -= OnDecline;
        LocalDataManager.ShopNeeded -= OfferShop;
        VirtualCursorController.PointedAt.Remove(IsAnyOpen);
    }

    private void OfferShop(Currency currency, int missing)
    {
        if (currency == Currency.Gems) InsufficientFundsUI.Open(missing, currency);
        else ConfirmableTemplateProvider.GoToShop(currency, missing);
    }

    private void OnDecline() => Top?.Decline();

    /// <summary>Does one request. Whatever that leads to calls this again when it is over.</summary>
    private void ProcessNextRequest()
    {
        if (Top is { Transitioning: true }) return;
        if (!_requests.TryDequeue(out IPopupControllerRequest? request))
        {
            Top?.Show();
            return;
        }

        switch (request.ActionType)
        {
            case PopupControllerActionType.OpenWithConfirmable:
                Open(request.Confirmable!);
                break;
            case PopupControllerActionType.OpenWithCustomContent:
                Open(request.CustomContentType, request.OverrideTitle, request.OnContentCreated);
                break;
            case PopupControllerActionType.CloseTop:
                Close(request.Window ?? Top, request.InstantClose, request.FromCustomContent);
                break;
            case PopupControllerActionType.CloseAll:
                CloseAll(request.FromCustomContent);
                break;
        }
    }

    private void Open(Confirmable confirmable)
    {
        if (Top?.Confirmable == confirmable) ProcessNextRequest();
        else Take().OpenConfirmable(confirmable, ProcessNextRequest);
    }

    private void Open(CustomContentType type, string? overrideTitle, Action<object>? onContentCreated)
    {
        CustomContentSettings? settings = customContents.Find(each => each.Type == type);
        if (settings is null) D.LogError($"No settings of type {type} defined", this);
        if (settings is null || Top?.CustomContentSettings == settings || MakeContent(settings) is not { } content)
        {
            ProcessNextRequest();
            return;
        }

        Take().OpenCustomContent(settings, content, overrideTitle, ProcessNextRequest);
        Callbacks.Raise(onContentCreated, content, this);
    }

    /// <summary>A panel that can't be made must not hold up the others.</summary>
    private BaseCustomContent? MakeContent(CustomContentSettings settings)
    {
        try
        {
            BaseCustomContent? content = settings.GetContent<BaseCustomContent>();
            if (content is null) D.LogError($"The settings of type {settings.Type} name no content, so its popup doesn't open.", this);
            return content;
        }
        catch (Exception exception)
        {
            Log.Exception(exception, this, $"The content of type {settings.Type} can't be made, so its popup doesn't open.");
            return null;
        }
    }

    private GenericPopupUI Take()
    {
        if (_stack.Count == 0 && _selectedBefore is null) _selectedBefore = World.UI.Selected;
        Top?.Hide();
        if (!_pool.TryPop(out GenericPopupUI? window))
        {
            window = new GenericPopupUI();
            _box.Children.Add(window);
        }

        window.SiblingIndex = _stack.Count;
        window.Name = $"Generic Popup {_stack.Count + 1}";
        _stack.Add(window);
        return window;
    }

    private void Close(GenericPopupUI? window, bool isInstant, bool isFromContent)
    {
        // It may be gone already, with all others.
        if (window is null || !_stack.Contains(window)) ProcessNextRequest();
        else window.Close(isInstant || window != Top, isFromContent, OnClosed);
    }

    private void OnClosed(GenericPopupUI window)
    {
        Release(window);
        ProcessNextRequest();
    }

    private void CloseAll(bool isFromContent)
    {
        _isTelling = false;
        for (int left = _stack.Count; left > 0; left--)
        {
            GenericPopupUI window = _stack[^1];
            window.Close(instant: true, isFromContent, onClosed: null);
            Release(window);
        }

        ProcessNextRequest();
    }

    private void Release(GenericPopupUI window)
    {
        _stack.Remove(window);
        _pool.Push(window);
        if (_stack.Count > 0) return;

        // Unless an answer has led the player elsewhere by now.
        if (World.UI.Selected is not { IsActive: true }) World.UI.Select(_selectedBefore is { IsActive: true } ? _selectedBefore : null);
        _selectedBefore = null;
    }
}
