#pragma once

// For checks that a steady frame asks for no memory. One source of a program includes it: every request goes through here.

#include <algorithm>
#include <cstdlib>
#include <new>

// Of this thread; the graphics driver has threads of its own.
static thread_local size_t memoryRequests = 0, largestRequest = 0;

void* operator new(size_t size, const std::nothrow_t&) noexcept {
    ++memoryRequests;
    largestRequest = std::max(largestRequest, size);
    return std::malloc(size);
}
void* operator new(size_t size) {
    if (void* memory = operator new(size, std::nothrow)) return memory;
    throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }
