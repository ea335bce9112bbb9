namespace Skirmish.Client;

/// <content>Everything that changes its look in every drawn frame, the newest first.</content>
public static partial class GameStuff
{
    private static IPresentationUpdator? _presentationUpdators;
    private static IPresentationUpdator? _nextUpdator;

    /// <summary>Updated from the next drawn frame on. It may not be in the chain already.</summary>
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

    /// <summary>One that cannot be shown keeps nobody else from it.</summary>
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
