namespace Zelvora.Kernel;

public enum CollectionAction
{
    Add = 0,
    Move = 1,
    Remove = 2,
    Replace = 3,
    Reset = 4,
}

/// <summary>Tells what happened to the collection of <paramref name="sender"/>, which says what it puts into the two lists.</summary>
public delegate void CollectionChangedEventHandler<T>(object sender, CollectionAction action, ICollection<T> oldItems, ICollection<T> newItems);
