namespace Zelvora.Kernel;

public static class DictionaryExtensions
{
    /// <summary>The entries whose keys the other one lacks, whatever the values.</summary>
    public static Dictionary<K, V> Minus<K, V, W>(this IDictionary<K, V> dictionary, IDictionary<K, W> subtrahend) where K : notnull =>
        dictionary.Where(pair => !subtrahend.ContainsKey(pair.Key)).ToDictionary();
}
