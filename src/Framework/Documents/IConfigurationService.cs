/*
 * Hands out configuration documents by name, as a kernel service.
 */
using Zelvora.Data;

namespace Zelvora.Kernel;

public interface IConfigurationService : IService
{
    /// <inheritdoc cref="ConfigurationDocuments.Get"/>
    DataElement GetConfiguration(string id);
}
