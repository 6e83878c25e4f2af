namespace Game.Stage;

/// <summary>What somebody says in a bubble while a story is told.</summary>
public enum FtueStoryStep
{
    Non = 0,
    FtueStory_guessing = 1,
    FtueStory_rank = 2,
    FtueStory_intro1 = 3,
    FtueStory_intro2 = 4,
}
