#pragma once

#include <arpa/inet.h>
#include <doctest/doctest.h>
#include <sys/socket.h>
#include <unistd.h>

#include <mutex>
#include <string>
#include <thread>
#include <utility>
#include <vector>

// Listens on this machine, gives each visitor the next answer and keeps what it was asked, byte for byte.
struct SmallServer {
    std::vector<std::string> answers, asked;
    int door = ::socket(AF_INET, SOCK_STREAM, 0);
    std::string url;
    std::mutex silence;   // whoever holds it makes the next answers wait
    std::thread thread;

    explicit SmallServer(std::vector<std::string> given) : answers(std::move(given)) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof(address);
        REQUIRE(::bind(door, reinterpret_cast<sockaddr*>(&address), size) == 0);
        REQUIRE(::listen(door, 8) == 0);
        ::getsockname(door, reinterpret_cast<sockaddr*>(&address), &size);
        url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
        thread = std::thread([this] {
            for (auto& answer : answers) Serve(answer);
        });
    }
    ~SmallServer() {
        ::shutdown(door, SHUT_RDWR);
        thread.join();
        ::close(door);
    }

    void Serve(const std::string& answer) {
        int visitor = ::accept(door, nullptr, nullptr);
        if (visitor < 0) return;
        std::string text;
        char buffer[4096];
        while (!IsWhole(text)) {
            ssize_t count = ::read(visitor, buffer, sizeof(buffer));
            if (count <= 0) break;
            text.append(buffer, static_cast<size_t>(count));
        }
        asked.push_back(text);
        std::lock_guard waits(silence);
        ::send(visitor, answer.data(), answer.size(), MSG_NOSIGNAL);
        ::close(visitor);
    }
    static bool IsWhole(const std::string& text) {
        size_t end = text.find("\r\n\r\n"), length = text.find("Content-Length: ");
        if (end == text.npos) return false;
        return length == text.npos || text.size() >= end + 4 + std::stoul(text.substr(length + 16));
    }
};
