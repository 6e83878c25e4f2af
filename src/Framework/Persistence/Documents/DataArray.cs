using System.Text;

namespace Zelvora.Data;

public sealed class DataArray : DataElement
{
    private readonly List<DataElement> _list = [];

    public override DataType DataType => DataType.Array;

    public override int Count => _list.Count;

    public override DataElement this[int index] => _list[index];

    public void Add(DataElement element) => _list.Add(element);

    public override IEnumerator<DataElement> GetEnumerator() => _list.GetEnumerator();

    internal override void Write(StringBuilder text)
    {
        text.Append('[');
        for (var i = 0; i < _list.Count; i++)
        {
            if (i > 0) text.Append(", ");
            _list[i].Write(text);
        }
        text.Append(']');
    }
}
