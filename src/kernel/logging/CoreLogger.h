#pragma once

// The log of the whole game. Each part of it writes under a module of its own, so that the configuration can quiet or
// open them one by one. The module is a name, or the number that RegisterModule answered:
//
//   CoreLogger::LogDebug(LoggerModules::Tasks, "dispatcher {0} starting up!", name);
//   CoreLogger::LogWarning("on the default module");

#include <span>
#include <string>
#include <vector>

#include "engine/values/Format.h"
#include "engine/world/Ref.h"

namespace Quillo {

class CoreLogger {
 public:
  // What a line weighs. It is written when its module's threshold is not above that.
  struct Severity {
    static constexpr int Trace = 100;
    static constexpr int Info = 200;
    static constexpr int Debug = 300;
    static constexpr int Notice = 400;
    static constexpr int Warning = 500;
    static constexpr int Error = 600;
    static constexpr int Critical = 700;

    static int ParseSeverity(const std::string& text);  // 100 for a word that is none
    static const char* Name(int severity);
  };

  // Where lines go.
  class ILoggerProvider {
   public:
    virtual ~ILoggerProvider() = default;
    virtual void Write(int severity, const std::string& moduleName, const std::string& message) = 0;
  };

  class ModuleKey {
   public:
    ModuleKey(int number) : number_(number) {}
    ModuleKey(const std::string& name) : name_(name) {}
    ModuleKey(const char* name) : name_(name) {}

    int Number() const;               // 0 for a name that no module bears
    const std::string& Name() const;  // as it was given

   private:
    int number_ = -1;
    std::string name_;
  };

  static constexpr int MaxModules = 100;
  static const std::string DefaultModuleName;

  // Whether Info and Debug lines are written at all.
  static bool Enabled;

  static const Engine::Ref<ILoggerProvider>& GetProvider();
  static void SetProvider(const Engine::Ref<ILoggerProvider>& provider);

  // Answers the number of the module, new or not. A new one takes the default module's threshold.
  static int RegisterModule(const std::string& name);
  static int RegisterModule(const std::string& name, int defaultThreshold);
  static std::vector<std::string> Modules();

  static int GetThreshold(const ModuleKey& module);
  static void SetThreshold(int threshold);                           // the default module's
  static void SetThreshold(const ModuleKey& module, int threshold);  // registers a new name

  // By a severity that is data: 600 and more is an error, 500 and more a warning, the rest debug.
  static void Log(int severity, const ModuleKey& module, const std::string& message);
  static void Log(const ModuleKey& module, const std::exception& error);

  // One level's way to write a line. The text is filled with the values only when the line is written; without values
  // it stands as it is.
  struct Level {
    int severity;

    void operator()(std::string_view message) const { Write(severity, 0, message, {}); }
    template <class... Values>
    void operator()(const ModuleKey& module, std::string_view text, const Values&... values) const {
      const Engine::FormatValue all[] = {Engine::FormatValue(), Engine::FormatValue(values)...};
      Write(severity, module, text, std::span(all).subspan(1));
    }
  };
  static constexpr Level LogTrace = {Severity::Trace};
  static constexpr Level LogInfo = {Severity::Info};
  static constexpr Level LogDebug = {Severity::Debug};
  static constexpr Level LogNotice = {Severity::Notice};
  static constexpr Level LogWarning = {Severity::Warning};
  static constexpr Level LogError = {Severity::Error};
  static constexpr Level LogCritical = {Severity::Critical};

 private:
  static void Write(int severity, const ModuleKey& module, std::string_view text,
                    std::span<const Engine::FormatValue> values);
};

}  // namespace Quillo
