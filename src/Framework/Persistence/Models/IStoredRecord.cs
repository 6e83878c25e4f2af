namespace Zelvora.Persistence;

/// <summary>What <see cref="RecordChanges"/> needs of a model.</summary>
internal interface IStoredRecord
{
    /// <summary>Turns what changed into text and gives it to the store.</summary>
    void Store();

    /// <summary>Fills the record's own objects with what the store has.</summary>
    void Reload();
}
