#include <doctest/doctest.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <string>

// Every check has a data folder of its own: what one world of it saves the next one finds, and the next check does not.
namespace {

struct CleanFolder : doctest::IReporter {
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("brambu-check-" + std::to_string(::getpid()));

    explicit CleanFolder(const doctest::ContextOptions&) { ::setenv("BRAMBU_DATA", folder.c_str(), 1); }
    void Clean() {
        std::error_code error;
        std::filesystem::remove_all(folder, error);
    }

    void test_case_start(const doctest::TestCaseData&) override { Clean(); }
    void test_case_end(const doctest::CurrentTestCaseStats&) override { Clean(); }
    void test_case_reenter(const doctest::TestCaseData&) override { Clean(); }

    void report_query(const doctest::QueryData&) override {}
    void test_run_start() override {}
    void test_run_end(const doctest::TestRunStats&) override {}
    void test_case_exception(const doctest::TestCaseException&) override {}
    void subcase_start(const doctest::SubcaseSignature&) override {}
    void subcase_end() override {}
    void log_assert(const doctest::AssertData&) override {}
    void log_message(const doctest::MessageData&) override {}
    void test_case_skipped(const doctest::TestCaseData&) override {}
};

}   // namespace

REGISTER_LISTENER("clean folder", 1, CleanFolder);
