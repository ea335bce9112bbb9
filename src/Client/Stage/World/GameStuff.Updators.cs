namespace Skirmish.Client;

/// <content>A linked list of objects that are updated every rendered frame, the newest first.</content>
public static partial class GameStuff
{
    private static IPresentationUpdator? _presentationUpdators;
    private static IPresentationUpdator? _nextUpdator;

    /// <summary>The first update is in the next frame. The object must not be in the list already.</summary>
    public static void AddPresentationUpdator(IPresentationUpdator updator)
    {
        updator.Prev = null;
        updator.Next = _presentationUpdators;
        _presentationUpdators?.Prev = updator;
        _presentationUpdators = updator;
    }

    public static void RemovePresentationUpdator(IPresentationUpdator updator)
    {
        if (updator == _presentationUpdators)
            _presentationUpdators = updator.Next;
        if (updator == _nextUpdator)
            _nextUpdator = updator.Next;
        updator.Prev?.Next = updator.Next;
        updator.Next?.Prev = updator.Prev;
        updator.Prev = updator.Next = null;
    }

    public static void UpdatePresentation()
    {
        LockPos = LockEntity?.Performer?.Pos ?? new(CameraPos, 0);

        _nextUpdator = _presentationUpdators;
        while (_nextUpdator is { } updator)
        {
            _nextUpdator = updator.Next;
            Update(updator);
        }
        CountEffects();
        ShowFloatTexts();
    }

    /// <summary>An exception in one object must not prevent the updates of the others.</summary>
    private static void Update(IPresentationUpdator updator)
    {
        try
        {
            updator.UpdatePresentation();
        }
        catch (Exception e)
        {
            Guard.Report(e, updator as EngineObject);
        }
    }
}
