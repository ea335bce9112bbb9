namespace Skirmish.Client;

/// <summary>Something that changes its look in every drawn frame. The links belong to the chain that it stands in.</summary>
public interface IPresentationUpdator
{
    IPresentationUpdator? Prev { get; set; }
    IPresentationUpdator? Next { get; set; }

    void UpdatePresentation();
}
