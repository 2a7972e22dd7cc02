/*
 * Ties a template to its type and name; entries compare by value.
 */
namespace Zuzu;

public record LocalisableTemplateEntry(LocalisableTemplateType LocalisableTemplateType, string Name, LocalisableTemplate LocalisableTemplate);
