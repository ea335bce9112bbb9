namespace Skirmish.Client;

/// <summary>The pages of the noticeboard, in the order of their tabs.</summary>
public enum eMomentsShowType { MyMoments, Hot, Relation, Message }

/// <summary>A page of the noticeboard, and the notice that is open there; 0 for none.</summary>
public sealed record MomentsSpot(eMomentsShowType Page, ulong StateNum);
