using Zelvora.Data;

namespace Zelvora.Kernel;

public interface IConfigurationService : IService
{
    /// <inheritdoc cref="GameApplication.GetConfiguration"/>
    DataElement GetConfiguration(string id);
}
