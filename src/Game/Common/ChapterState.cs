namespace Zeph;

/// <summary>How hard a chapter is said to be.</summary>
public enum ChapterState
{
    Beginner,
    Easy,
    Intermediate,
    Expert,
}
