namespace Zelvora.Contexts;

/// <summary>An item of a list that wants its record.</summary>
public interface IGenericListData<in TData>
{
    void SetData(TData data);
}

/// <summary>An item of a list that can be found by its id.</summary>
public interface IIdentifiable<TId>
{
    TId GetId();

    bool Identify(TId other);
}
